/*
 * Tests presets from the record in memory to the files on disk: filled-in defaults, built-in
 * presets, file names, the split of the former single file, and what remains after failed writes
 * and crashes. The file tests change presets through presetFiles() or the plugin, then call
 * afterLaunch(), which migrates and loads again, and compare the listing. What is listed then is
 * what really reached the disk, as opposed to what was merely changed in memory.
 */
#include "foundation/files/Files.h"
#include "foundation/json/JsonReader.h"
#include "product/settings/PrefsFiles.h"
#include "product/settings/presets/Preset.h"
#include "tests/product/ProductTest.h"
#include "tests/support/Records.h"

#include <csignal>
#include <filesystem>
#include <set>

#include <sys/ptrace.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace kel::dv {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;
using Names = std::vector<std::string>;

// The helpers are static so that lambdas without captures, as in the crash test, can call them.
struct PresetsTest : ProductTest {
    /// Presets are told apart by the thickness of their walls.
    static bool add(const std::string& name, double thickness = 1) {
        Preset preset("8.0.0");
        preset.setName(name);
        preset.wallsSettings()->setWallThickness(thickness);
        return presetFiles().add(preset);
    }

    // Gives each preset as name=thickness, with the thickness cut to a whole number, such as
    // "Site=18".
    static Names listed() {
        Names found;
        for (const auto& preset : presetFiles().presets())
            found.push_back(preset->name() + "=" + std::to_string(int(preset->wallsSettings()->wallThickness())));
        return found;
    }

    // Acts out a start of the product. Migration has to come first, or the load would miss the
    // presets it splits off.
    static Names afterLaunch() {
        migratePresetsFile();
        EXPECT_TRUE(Plugin::instance()->loadPresets());
        return listed();
    }

    static std::string path(const std::string& file) { return getDV9PresetsFolderPath(true) + "/" + file; }
    static Names files() {
        Names found;
        utils::filesInDirectory(path(""), found);
        return found;
    }
    // Loads afterwards so that no preset of an earlier round stays in memory and holds on to its
    // name.
    static void emptyFolder() {
        fs::remove_all(path(""));
        presetFiles().load();
    }

    // Thicknesses count up from 1 in the order of the names, so a listing tells which entry a
    // preset came from. The closing 5 takes care of the last comma and is itself an entry that is
    // no preset.
    static void writeFormerFile(const Names& names) {
        std::string text = "[";
        int thickness = 0;
        for (const std::string& name : names)
            text += R"({"PresetName": ")" + name + R"(", "DovwallsSettings": {"Thickness": )" +
                    std::to_string(++thickness) + "}},";
        utils::setPlainFileContents(getDV8PresetsFilePath(true), text + "5]");
    }

    /// Runs the work in a copy of this process, which dies at the given entry to or exit from a system call. Answers
    /// whether it came that far.
    static bool crashes(int stop, const std::function<void()>& work) {
        // The child works on its own copy of memory, so only what it does to files outlasts it. It
        // leaves by _exit, which skips the exit handlers of the test program.
        const pid_t child = ::fork();
        if (child == 0) {
            if (::ptrace(PTRACE_TRACEME, 0, nullptr, nullptr) == 0 && ::raise(SIGSTOP) == 0) work();
            ::_exit(0);
        }
        int status = 0;
        // The first wait meets the SIGSTOP the child raised. Each further round lets it run to the
        // next entry or exit, so 0 kills it before the work and 1 at the first entry after that
        // stop.
        while (::waitpid(child, &status, 0) == child && WIFSTOPPED(status) && stop-- > 0)
            ::ptrace(PTRACE_SYSCALL, child, nullptr, nullptr);
        // The child ended before the count ran out, and waitpid has already reaped it.
        if (!WIFSTOPPED(status)) return false;
        ::kill(child, SIGKILL);
        ::waitpid(child, &status, 0);
        return true;
    }
};

// The record

IN_HOST(PresetsTest, GainWhatTheyLackAndKeepTheRest) {
    // An empty record is filled up with defaults. Versions differ by part: 9.0.0 for the repeat
    // settings, 8.0.0 for the walls.
    const Preset fromNothing(json::parse("{}"));
    EXPECT_EQ(fromNothing.dataNode()->membersCount(), 13);
    EXPECT_EQ(fromNothing.hash(), "");
    EXPECT_EQ(fromNothing.repeatSettings()->versionString(), "9.0.0");
    EXPECT_EQ(fromNothing.wallsSettings()->versionString(), "8.0.0");

    const std::string text = Preset::builtinPresets().back()->serialize();
    EXPECT_EQ(Preset::FromForeignNode(json::parse(text))->serialize(), text);

    // Members of a wrong type fall back to their defaults without harm to their neighbours:
    // "thick" becomes 18, while ShowInfo beside it stays false.
    const auto odd = Preset::FromForeignNode(json::parse(R"({"PresetName": 5, "DovunitsSettings": [],
        "DovwallsSettings": {"Thickness": "thick", "ShowInfo": false},
        "RadodedavuruzSettings": {"Style": {"Terminator": {"Length": {}}}}})"));
    EXPECT_TRUE(odd->setName("Odd"));
    EXPECT_EQ(odd->unitsSettings()->input()->units(), UnitType::inch);
    EXPECT_EQ(odd->wallsSettings()->wallThickness(), 18);
    EXPECT_FALSE(odd->wallsSettings()->wallShowInfo());
    EXPECT_EQ(odd->dimsSettings()->style()->terminator()->length(), 9);
}

IN_HOST(PresetsTest, LeaveOutWhatIsTheUsersOwn) {
    // Every setter copies from this altered record, so the differences that remain are the members
    // the setters leave out.
    const Preset altered("8.0.0");
    alterAll(*altered.dataNode());
    Preset preset("8.0.0");
    preset.setAxoSettings(altered.axoSettings());
    preset.setDimsSettings(altered.dimsSettings());
    preset.setGuidesSettings(altered.guidesSettings());
    preset.setLabelsSettings(altered.labelsSettings());
    preset.setRepeatSettings(altered.repeatSettings());
    preset.setScaleSettings(altered.scaleSettings());
    preset.setShortcutsSettings(altered.shortcutsSettings());
    preset.setTrackerSettings(altered.trackerSettings());
    preset.setUnitsSettings(altered.unitsSettings());
    preset.setWallsSettings(altered.wallsSettings());
    // Null must leave the walls just set alone; a reset would bring their members into the
    // differences.
    preset.setWallsSettings(nullptr);

    std::set<std::string> left;
    // Cuts each path to its last name and folds all names with Calc_ into one entry.
    for (const std::string& member : differences(*altered.dataNode(), *preset.dataNode()))
        left.insert(member.find("Calc_") != std::string::npos ? "Calc_" : member.substr(member.find_last_of("/.") + 1));
    EXPECT_THAT(left, UnorderedElementsAre("PresetName", "CursorsSnapToObjects", "CircleRepeatRotate", "Calc_",
                                           "AutoDimBounds", "CurrentPreset", "DisplayFeetAreaDecimal",
                                           "TransformFieldsKeepValue", "UnitsLanguage"));
}

IN_HOST(PresetsTest, TwoAreBuiltIn) {
    const auto builtin = Preset::builtinPresets();
    ASSERT_EQ(builtin.size(), 2);
    EXPECT_EQ(builtin[0]->name(), "Basic Architecture");
    EXPECT_EQ(builtin[0]->unitsSettings()->input()->units(), UnitType::feetAndInches);
    EXPECT_EQ(Preset::entryKeyFromEnum(Preset::BuiltinPresetType::engineering), "QmFzaWMgRW5naW5lZXJpbmc=");
    EXPECT_EQ(Preset::entryKeyFromEnum(Preset::BuiltinPresetType{2}), "");

    const DimensionStyle& metric = *builtin[1]->dimsSettings()->style();
    // Whole millimetres in points of 1/72 inch: 2 * 72 / 25.4 gives 5.669, and the values below
    // are 3, 4, 6 and 10 mm.
    EXPECT_EQ(metric.textFloatDistance(), 5.669291338582677);
    EXPECT_EQ(builtin[1]->labelsSettings()->style()->borderSpacing(), 8.503937007874015);
    EXPECT_EQ(metric.witnessExtension(), 11.338582677165354);
    EXPECT_EQ(metric.textSpacing(), 17.00787401574803);
    EXPECT_EQ(metric.lineSnapOffset(), 28.346456692913385);
}

// The files

IN_HOST(PresetsTest, AreNamedAfterTheirFilesAndLeaveOtherFilesAlone) {
    // Only the last name counts. A leading dot, an extension in capitals or a further suffix rules
    // the others out. The preset is called Site after its file, not Old after its record.
    for (const char* file : {".dvpreset", ".x.dvpreset", "a.DVPRESET", "a.dvpreset.bak", "Site.dvpreset"})
        utils::setPlainFileContents(path(file), R"({"PresetName": "Old"})");
    utils::setPlainFileContents(path("List.dvpreset"), "[]");
    EXPECT_THAT(afterLaunch(), ElementsAre("Site=18"));

    // The list is not loaded as a preset, but its file name is taken whatever the case, so this
    // one is stored as "list 2".
    EXPECT_TRUE(add("list"));
    EXPECT_TRUE(Plugin::instance()->savePresets());
    EXPECT_EQ(utils::getPlainFileContents(path("List.dvpreset")), "[]\n");
    EXPECT_EQ(Preset(json::parse(utils::getPlainFileContents(path("Site.dvpreset")))).name(), "Site");
    EXPECT_THAT(afterLaunch(), ElementsAre("Site=18", "list 2=1"));
}

IN_HOST(PresetsTest, NeverShareAFile) {
    int thickness = 0;
    // Outer spaces go, a leading dot and characters such as / and : become _, and a number follows
    // if the name is taken in any case: A/B:C is stored as A_B_C, A_B_C as "A_B_C 2" and a\b*c as
    // "a_b_c 3".
    for (const char* name : {" .plan A ", "A/B:C", "A_B_C", "a\\b*c", "../up\\"}) EXPECT_TRUE(add(name, ++thickness));
    EXPECT_FALSE(add("   "));
    EXPECT_FALSE(add("A_B_C"));
    EXPECT_THAT(files(), UnorderedElementsAre("_plan A.dvpreset", "A_B_C.dvpreset", "A_B_C 2.dvpreset",
                                              "a_b_c 3.dvpreset", "_._up_.dvpreset"));
    // Goes by the name of the preset, not of the file: it drops thickness 3 and frees "A_B_C 2"
    // for A?B?C. The last rename changes only the case, and the preset's own file does not stand
    // in its way.
    EXPECT_TRUE(presetFiles().remove("A_B_C"));
    EXPECT_TRUE(presetFiles().rename(" .plan A ", "A?B?C"));
    EXPECT_TRUE(presetFiles().rename("A/B:C", "a/b:c"));
    EXPECT_THAT(afterLaunch(), UnorderedElementsAre("a_b_c=2", "A_B_C 2=1", "a_b_c 3=4", "_._up_=5"));
}

IN_HOST(PresetsTest, ShareTheirRecordsAndSaveOnlyWhatChanged) {
    Plugin& product = *Plugin::instance();
    for (const char* name : {"Changed", "Dropped", "Same"}) add(name);
    // An hour back, so that even an immediate rewrite would show in the time.
    const auto longAgo = fs::last_write_time(path("Same.dvpreset")) - std::chrono::hours(1);
    fs::last_write_time(path("Same.dvpreset"), longAgo);

    Presets presets = product.customPresets();
    presets[0]->wallsSettings()->setWallThickness(7);
    EXPECT_EQ(listed().front(), "Changed=7");
    // Neither an empty entry nor a null list removes a preset: Dropped is still there after the
    // launch.
    presets[1].reset();
    product.setCustomPresets(&presets);
    product.setCustomPresets(nullptr);
    EXPECT_TRUE(product.savePresets());
    EXPECT_EQ(fs::last_write_time(path("Same.dvpreset")), longAgo);
    EXPECT_THAT(afterLaunch(), ElementsAre("Changed=7", "Dropped=1", "Same=1"));
}

IN_HOST(PresetsTest, OfTheFormerVersionAreSplitOnce) {
    // Of two equal names the later wins, so Arch is 5 and not 1. " arch " is trimmed and numbered,
    // while the hidden, the slashed and the overlong name are left out.
    writeFormerFile({"Arch", ".hidden", "A/B", " arch ", "Arch", std::string(300, 'x')});
    EXPECT_THAT(afterLaunch(), ElementsAre("Arch=5", "arch 2=4"));
    EXPECT_TRUE(presetFiles().remove("Arch"));
    // The former file is not split again, or the removed Arch would be back.
    EXPECT_THAT(afterLaunch(), ElementsAre("arch 2=4"));
    EXPECT_THAT(files(), ElementsAre("arch 2.dvpreset"));
}

IN_HOST(PresetsTest, FailWithoutTheirFolder) {
    const std::string folder = getDV9PresetsFolderPath(false);
    fs::remove_all(folder);
    // A plain file in its place keeps the folder from being made again.
    utils::setPlainFileContents(folder, "in the way");
    EXPECT_FALSE(Plugin::instance()->loadPresets());
    EXPECT_FALSE(add("Site"));
    EXPECT_THAT(listed(), IsEmpty());
}

IN_HOST(PresetsTest, SurviveAFullDisk) {
    add("Site", 3);
    // Now 4 in memory and 3 on disk, so the launch at the end shows that the failed save left the
    // old file whole.
    presetFiles().find("Site")->wallsSettings()->setWallThickness(4);
    rlimit before{};
    ::getrlimit(RLIMIT_FSIZE, &before);
    const rlimit full{100, before.rlim_max};
    // By default this signal ends the process; ignored, it lets the write beyond 100 bytes fail
    // with an error instead.
    const auto handler = std::signal(SIGXFSZ, SIG_IGN);
    ::setrlimit(RLIMIT_FSIZE, &full);
    const bool added = add("Other"), saved = presetFiles().save(), renamed = presetFiles().rename("Site", "Yard");
    ::setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);

    EXPECT_FALSE(added);
    EXPECT_FALSE(saved);
    // A rename gets by without writing the record anew, so it works even now.
    EXPECT_TRUE(renamed);
    EXPECT_THAT(files(), ElementsAre("Yard.dvpreset"));
    EXPECT_THAT(afterLaunch(), ElementsAre("Yard=3"));
}

IN_HOST(PresetsTest, SurviveACrashAtEverySystemCall) {
    // At 0 the child is stopped before any work, so false can only mean that tracing failed.
    if (!crashes(0, [] {})) GTEST_SKIP() << "This system lets no process trace its children.";
    const auto withSite = [] { add("Site", 1); };
    const auto save = [] {
        presetFiles().find("Site")->wallsSettings()->setWallThickness(2);
        presetFiles().save();
    };
    // The listings seen must match exactly: the old state and the finished one both occur, and
    // nothing between them. A migration cut short is completed by the next launch, hence its
    // single outcome.
    const struct {
        std::function<void()> prepare, work;
        std::set<Names> outcomes;
    } cases[] = {
        {withSite, [] { add("site", 2); }, {{"Site=1"}, {"Site=1", "site 2=2"}}},
        {withSite, save, {{"Site=1"}, {"Site=2"}}},
        {withSite, [] { presetFiles().rename("Site", "Yard"); }, {{"Site=1"}, {"Yard=1"}}},
        {withSite, [] { presetFiles().remove("Site"); }, {{"Site=1"}, {}}},
        {[] {
             writeFormerFile({"A", "B"});
         },
         migratePresetsFile,
         {{"A=1", "B=2"}}},
    };
    for (const auto& [prepare, work, outcomes] : cases) {
        std::set<Names> seen;
        // Every second stop is the entry to a call.
        for (int stop = 1, crashed = true; crashed; stop += 2) {
            emptyFolder();
            prepare();
            // Preparation runs in this process and the work in the child, so the launch below has
            // to read from disk what the child left. The last round, in which the work gets
            // through, counts as well.
            crashed = crashes(stop, work);
            seen.insert(afterLaunch());
        }
        EXPECT_EQ(seen, outcomes);
    }
}

}  // namespace kel::dv
