/*
 * Checks that preferences saved to a file can be loaded again, and that an unusable file, a write
 * cut short or a process killed halfway does not lose what was stored. The fixture gives a test a
 * temporary folder of its own, so that the tests can also look at what a save leaves beside the
 * Preferences file. Most tests load, change and save in one process. The crash test repeats its
 * save in forked children that are stopped one step later in each round, and reads the folder from
 * the parent.
 */
#include "foundation/files/Files.h"
#include "framework/persistence/Preferences.h"

#include <csignal>
#include <filesystem>
#include <functional>

#include <gtest/gtest.h>
#include <sys/ptrace.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace kel::plugin {

class PreferencesFile : public testing::Test {
protected:
    void SetUp() override {
        // mkdtemp writes the name it chose over the six X's, so the pattern has to be a writable
        // string.
        std::string pattern = testing::TempDir() + "preferences-XXXXXX";
        folder = ::mkdtemp(pattern.data());
        path = folder + "/Preferences";
    }
    void TearDown() override { std::filesystem::remove_all(folder); }

    // Has to return void, as ASSERT_TRUE demands. A failure is recorded and ends this function,
    // but not the test that called it.
    void write(const std::string& text) const { ASSERT_TRUE(utils::setPlainFileContents(path, text)); }
    /// The contents of all files in the folder.
    std::vector<std::string> contents() const {
        std::vector<std::string> contents;
        for (const auto& file : std::filesystem::directory_iterator(folder)) {
            contents.push_back(utils::getPlainFileContents(file.path()));
        }
        return contents;
    }
    // Compares whole files, so a text that is merely part of a larger file does not count.
    bool someFileHolds(const std::string& text) const {
        const auto all = contents();
        return std::ranges::find(all, text) != all.end();
    }

    /// Runs the work in a process that is killed at its n-th system call. False when it finished before.
    static bool killedAt(int n, const std::function<void()>& work) {
        // The child works on a copy of the memory: what it does to a captured object is lost with
        // it, and just its changes to files reach the parent.
        const pid_t child = ::fork();
        if (child == 0) {
            ::ptrace(PTRACE_TRACEME, 0, nullptr, nullptr);
            ::raise(SIGSTOP);
            work();
            ::_exit(0);
        }
        // Takes in the child's own SIGSTOP. With n = 0 the child is therefore killed before the
        // work begins.
        int status = 0;
        ::waitpid(child, &status, 0);
        // PTRACE_SYSCALL stops on entering a system call and again on leaving it, so the kills
        // fall both before and after a call takes effect.
        for (int stop = 0; stop < n && !WIFEXITED(status); ++stop) {
            ::ptrace(PTRACE_SYSCALL, child, nullptr, nullptr);
            ::waitpid(child, &status, 0);
        }
        // An exited child has been reaped by the waitpid that reported it; a killed one still
        // needs the second waitpid below.
        if (WIFEXITED(status)) return false;
        ::kill(child, SIGKILL);
        ::waitpid(child, &status, 0);
        return true;
    }

    std::string folder, path;
};

TEST_F(PreferencesFile, StartsEmptyAndCountsItsSaves) {
    auto preferences = Preferences::load(path);
    EXPECT_EQ(preferences->saveCount(), 0);
    EXPECT_TRUE(preferences->save(path));
    EXPECT_EQ(utils::getPlainFileContents(path),
              "{\n\t\"Prefs\":\n\t{\n\t\t\"SaveCount\":1.000000000000000,\n\t\t\"__vn\":0.000000000000000,\n"
              "\t\t\"__vs\":\"\"\n\t}\n}\n");
    // The failed save counts as well: it is the second of three, which is why the file loaded
    // below says 3.
    EXPECT_FALSE(preferences->save(folder + "/missing/Preferences"));
    EXPECT_TRUE(preferences->save(path));
    EXPECT_EQ(Preferences::load(path)->saveCount(), 3);

    // One save turns 2.5 into 4, not 3.5, so the count ends up whole, and cutting off the fraction
    // would have given 3.
    write(R"({"Prefs":{"SaveCount":2.5}})");
    Preferences::load(path)->save(path);
    EXPECT_TRUE(utils::getPlainFileContents(path).find("\"SaveCount\":4.0") != std::string::npos);
}

TEST_F(PreferencesFile, KeepsPreferencesAndWhatElseIsInTheFile) {
    write(R"({"Other":[1,{"a":"b"}],"Prefs":{"Zoom":2}})");
    auto preferences = Preferences::load(path);
    EXPECT_EQ(preferences->getOrCreateDoublePref("Zoom", 1)->doubleValue(), 2);
    EXPECT_TRUE(preferences->getOrCreateBoolPref("Snap", true)->setBoolValue(false));
    const auto size = preferences->getOrCreateSizePref("Size", Size(1, 2));
    // The preference is already held under its name, so adding it again is refused. Removing it
    // works once.
    EXPECT_FALSE(preferences->addPref(size.get()));
    EXPECT_TRUE(preferences->removePref(size.get()));
    EXPECT_FALSE(preferences->removePref(size.get()));
    EXPECT_TRUE(preferences->save(path));

    preferences = Preferences::load(path);
    EXPECT_FALSE(preferences->getOrCreateBoolPref("Snap", true)->boolValue());
    EXPECT_FALSE(preferences->getPref("Size"));
    // The data node is the "Prefs" object, and its parent is the root of the file, where "Other"
    // has to be as before.
    EXPECT_EQ(preferences->dataNode()->parent()->member("Other")->element(1)->member("a")->stringValue(), "b");
}

TEST_F(PreferencesFile, KeepsAFileThatItCannotUse) {
    // In turn: text that breaks off, a root that is no object, an object without "Prefs", and a
    // "Prefs" that is no object. The exact text must still be in some file after the save.
    for (const std::string text :
         {"{\"Prefs\":{\"a\":1\n", "[1]\n", "{\"Other\":1}\n", "{\"Other\":1,\"Prefs\":7}\n"}) {
        write(text);
        const auto preferences = Preferences::load(path);
        EXPECT_EQ(preferences->saveCount(), 0);
        EXPECT_TRUE(preferences->save(path));
        EXPECT_TRUE(someFileHolds(text)) << text;
        if (text.find("Other") != std::string::npos) {
            EXPECT_TRUE(Preferences::load(path)->dataNode()->parent()->member("Other")) << text;
        }
    }
    // Four texts set aside plus the current Preferences file. A smaller number would mean that one
    // copy had replaced another.
    EXPECT_EQ(contents().size(), 5u);
}

TEST_F(PreferencesFile, SurvivesAFullDisk) {
    auto preferences = Preferences::load(path);
    preferences->getOrCreateStringPref("Name", "old");
    ASSERT_TRUE(preferences->save(path));
    const std::string old = utils::getPlainFileContents(path);

    preferences->getStringPref("Name")->setStringValue(std::string(100000, 'x'));
    rlimit limit{}, unlimited{};
    ::getrlimit(RLIMIT_FSIZE, &unlimited);
    // Lowers the soft limit alone, because an unprivileged process could not raise the hard one
    // again.
    limit = unlimited;
    // Lies below the 100000 characters of the new name, so the write fails partway.
    limit.rlim_cur = 50000;
    // By default this signal ends the process; ignored, it lets the write return an error instead.
    std::signal(SIGXFSZ, SIG_IGN);
    ::setrlimit(RLIMIT_FSIZE, &limit);
    EXPECT_FALSE(preferences->save(path));
    ::setrlimit(RLIMIT_FSIZE, &unlimited);
    std::signal(SIGXFSZ, SIG_DFL);
    // One file with the old text: the failed save has neither touched it nor left a partial one
    // behind.
    EXPECT_EQ(contents(), std::vector{old});
}

TEST_F(PreferencesFile, SurvivesACrashAtAnyMoment) {
    auto preferences = Preferences::load(path);
    preferences->getOrCreateStringPref("Name", "old");
    ASSERT_TRUE(preferences->save(path));
    preferences->getStringPref("Name")->setStringValue("new");
    int moments = 0;
    // Goes on until a save runs to its end. The folder is not cleaned in between, so a round also
    // meets what the killed ones before it left.
    while (killedAt(moments, [&] { preferences->save(path); })) {
        ++moments;
        const auto name = Preferences::load(path)->getStringPref("Name");
        // Either name will do here, the old or the new, but there has to be one.
        ASSERT_TRUE(name) << "after " << moments << " system calls";
    }
    EXPECT_EQ(Preferences::load(path)->getStringPref("Name")->stringValue(), "new");
    // Guards against a loop that ended at once and so tested next to nothing.
    EXPECT_GT(moments, 5);

    const std::string damaged = "{\"Prefs\":{\"Name\":\n";
    for (int moment = 0;; ++moment) {
        // Starts afresh, since an earlier round may have replaced the damaged file with a good
        // one. The check comes before the break so that the round that finishes is covered too.
        std::filesystem::remove_all(folder);
        std::filesystem::create_directory(folder);
        write(damaged);
        const bool killed = killedAt(moment, [&] { Preferences::load(path)->save(path); });
        ASSERT_TRUE(someFileHolds(damaged)) << "after " << moment << " system calls";
        if (!killed) break;
    }
}

}  // namespace kel::plugin
