/*
 * Follows an update from its offer to the replaced bundle, and checks that a refused or failed one
 * leaves the old bundle in place. The fixture makes a signing key for each test, puts the public
 * half into the settings, packs real zip archives and signs them. offer prepares the service's
 * reply and acceptOffer returns the alert that ends the attempt. Folders and trash are then
 * compared with what launch left behind.
 */
#include "foundation/files/Files.h"
#include "foundation/text/Base64.h"
#include "foundation/text/Strings.h"
#include "framework/plugin/web/OpenSSL.h"
#include "product/app/web/Replies.h"
#include "product/app/web/UpdateInstaller.h"
#include "tests/product/app/web/WebServiceTest.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>

#include <unistd.h>

namespace kel::dv {

using namespace testing;
using namespace plugin::openssl;
namespace fs = std::filesystem;

namespace {

const auto notInstalled = HasSubstr("could not be installed");

std::vector<std::string> namesIn(const std::string& folder) {
    std::vector<std::string> names;
    utils::filesInDirectory(folder, names);
    return names;
}

}  // namespace

struct UpdateTest : WebServiceTest {
    // signingKey is declared last but is still initialized before this body runs, so its public
    // half can be read here.
    UpdateTest() {
        // A raw Ed25519 public key has 32 bytes. The size goes in as the room available and comes
        // back as the length written.
        std::string key(32, '\0');
        std::size_t size = key.size();
        EXPECT_EQ(EVP_PKEY_get_raw_public_key(signingKey.get(), bufferOf(key), &size), 1);
        settings["updateKey"] = utils::base64Encode(key);
        // Marks the old bundle, as new.so marks a packed one, so that listing the names tells
        // which of the two is installed.
        std::ofstream(bundle + "/old.so") << "old";
    }

    /// Of a folder that holds the bundle Draftovo18 with a module, after a shell command has changed it.
    std::string archive(const std::string& change = "true", const std::string& options = "") {
        // Packed afresh for each call, so one change cannot leak into the next archive.
        const std::string folder = host.runFolder() + "/Packing";
        fs::remove_all(folder);
        fs::create_directories(folder + "/Draftovo18");
        fs::copy_file(TEST_MODULE, folder + "/Draftovo18/new.so");
        // The && chain ends at the first failing step, which the check of the result reports. The
        // archive's own name starts with a dot, so * does not pack it into itself, and -y stores a
        // link as a link instead of what it points to.
        const std::string command = "cd '" + folder + "' && " + change + " && zip -qry " + options + " .zip *";
        EXPECT_EQ(std::system(command.c_str()), 0);
        std::ifstream file(folder + "/.zip");
        return {std::istreambuf_iterator<char>(file), {}};
    }

    std::string sign(const std::string& bytes, const std::string& version = "9.0.3") {
        // The version is signed together with the bytes, so a signature for 9.0.1 does not fit the
        // same archive offered as 9.0.3.
        const std::string message = "draftovo " + version + "\n" + bytes;
        const Owned<EVP_MD_CTX> context(EVP_MD_CTX_new());
        std::string signature(64, '\0');
        std::size_t size = signature.size();
        // Ed25519 hashes on its own, so no digest is named, and the whole message is signed in a
        // single call rather than piece by piece.
        EXPECT_EQ(EVP_DigestSignInit(context.get(), nullptr, nullptr, nullptr, signingKey.get()), 1);
        EXPECT_EQ(EVP_DigestSign(context.get(), bufferOf(signature), &size, bytesOf(message), message.size()), 1);
        return utils::base64Encode(signature);
    }

    // The offered version is fixed at 9.0.3, the default of sign. A signature for another version
    // is therefore a mismatch.
    void offer(const std::string& bytes, const std::string& signature, const std::string& path = "/new.zip") {
        download.body = bytes;
        updateReply = R"({"update": {"major": "9", "minor": "0", "rev": "3", "path": ")" + path +
                      R"(", "signature": ")" + signature + "\"}}";
    }

    /// Answers the last alert.
    std::string acceptOffer() {
        // The answer must be waiting before the check raises the offer. The last alert is then the
        // outcome of the attempt.
        press("Download update");
        checkForUpdates();
        return alerts().back();
    }

    void expectUntouched() {
        EXPECT_THAT(namesIn(tools), ElementsAre("Draftovo18"));
        EXPECT_THAT(namesIn(bundle), UnorderedElementsAre("old.so", "Web.json"));
        EXPECT_THAT(host.trash(), IsEmpty());
    }

    const Owned<EVP_PKEY> signingKey{EVP_PKEY_Q_keygen(nullptr, nullptr, "ED25519")};
};

TEST_F(UpdateTest, InstallsWhatTheNextStartLoads) {
    launch();
    // Adds a stray folder and file beside the bundle and a picture inside it. Only the bundle may
    // end up in Tools.
    const std::string bytes = archive(
        "mkdir __MACOSX Draftovo18/PNGI && touch __MACOSX/x Other.aip && printf new >Draftovo18/PNGI/16000.png");
    // A failed attempt first, to show that it does not stand in the way of a later one.
    offer("not this one", "", "/first.zip");
    acceptOffer();
    offer(bytes, sign(bytes), "/second.zip");
    ::setenv("UNZIP", "-t", 1);  // unzip would only test the archive
    EXPECT_THAT(acceptOffer(), HasSubstr("Please re-launch"));
    ::unsetenv("UNZIP");
    EXPECT_EQ(host.web().requests.back(), "https://update.example/second.zip");
    EXPECT_THAT(namesIn(tools), ElementsAre("Draftovo18"));
    // The bundle is replaced as a whole, not merged: old.so and Web.json are gone from it, and the
    // trash holds them with the old folder.
    EXPECT_THAT(namesIn(bundle), UnorderedElementsAre("new.so", "PNGI"));
    EXPECT_THAT(host.trash(), ElementsAre(EndsWith("/Draftovo18"), EndsWith("/__MACOSX"), EndsWith("/update18.zip")));
    EXPECT_TRUE(fs::exists(host.runFolder() + "/Trash/Draftovo18/old.so"));

    // What runs is still the old version.
    checkForUpdates();
    EXPECT_THAT(alerts().back(), HasSubstr("no updates"));

    host.quit();
    // Starts from the bundle on disk, where launch passes an entry linked into the test. Only this
    // way does the new module get loaded.
    host.start(bundle);
    // The module names its tool after its picture.
    EXPECT_THAT(host.tools().back().title, EndsWith(": new"));
}

TEST_F(UpdateTest, UnpacksNothingThatIsNotProven) {
    launch();
    const std::string bytes = archive();
    // In turn: no signature, one over other bytes, and one for another version.
    for (const std::string& signature : {std::string(), sign(bytes + "x"), sign(bytes, "9.0.1")}) {
        offer(bytes, signature);
        EXPECT_THAT(acceptOffer(), notInstalled);
    }
    // Asks the installer directly, as if 9.0.5 were running. Both signatures fit, but 9.0.3 is
    // older and 9.0.5 is equal, and neither may be installed.
    const UpdateInstaller installer{bundle, "9.0.5", "update.zip", settings["updateKey"]};
    for (const std::string version : {"9.0.3", "9.0.5"})
        EXPECT_FALSE(installer.install({version, "/", sign(bytes, version)}, bytes));

    offer(bytes, sign(bytes));
    download.status = 404;
    EXPECT_THAT(acceptOffer(), HasSubstr("try again later"));
    download.status = 200;

    settings["updateKey"] = "";
    // Set before launch, because this time the offer comes unasked during the launch.
    press("Download update");
    launch();
    EXPECT_THAT(alerts().back(), notInstalled);
    // No task was started at all, so each refusal came before unpacking.
    EXPECT_THAT(host.tasks(), IsEmpty());
    expectUntouched();
}

TEST_F(UpdateTest, KeepsThePluginWhenASignedArchiveIsOfNoUse) {
    const std::string whole = archive(), escaping = archive("mkdir -p XX/XX && touch XX/XX/out");
    std::string damaged = whole;
    // Flipping bits in the middle spoils the archive before it is signed. The signature fits the
    // damaged bytes, so the refusal has to come from the archive itself.
    damaged[whole.size() / 2] ^= 0x55;
    const std::map<std::string, std::string> archives = {
        {"cut", whole.substr(0, whole.size() / 2)},
        {"damaged", damaged},
        {"with a password", archive("true", "-P secret")},
        {"another bundle", archive("mv Draftovo18 Draftovo17")},
        {"no module", archive("mv Draftovo18/new.so Draftovo18/new.txt")},
        {"a link", archive("ln -s ../.. Draftovo18/up")},
        {"upwards", utils::stringReplaceAll(escaping, "XX/XX/", "../../")},
        {"from the root", utils::stringReplaceAll(escaping, "XX/XX/", "/X/XX/")}};
    launch();
    for (const auto& [name, bytes] : archives) {
        SCOPED_TRACE(name);
        offer(bytes, sign(bytes));
        EXPECT_THAT(acceptOffer(), notInstalled);
        expectUntouched();
    }
    // The others never got as far as unzip.
    EXPECT_THAT(host.tasks(), SizeIs(4));
}

TEST_F(UpdateTest, PutsTheOldPluginBackWhenAStepFails) {
    launch();
    const std::string bytes = archive();
    offer(bytes, sign(bytes));
    // Failing the exchange brings rename into play, whose two calls can then be made to fail one
    // after the other.
    host.fail("system", "exchange", {});
    for (const auto& [service, call] : {std::pair("task", 1), {"rename", 1}, {"rename", 2}}) {
        // Fails once, at the given call. After the second rename fails, the old bundle must be
        // back, and the attempt after the loop can succeed.
        host.fail("system", service, {.at = call, .times = 1});
        EXPECT_THAT(acceptOffer(), notInstalled) << service << call;
        expectUntouched();
    }
    EXPECT_THAT(acceptOffer(), HasSubstr("Please re-launch"));
    EXPECT_THAT(namesIn(bundle), ElementsAre("new.so"));
}

TEST_F(UpdateTest, OffersNothingWhereItCannotWrite) {
    launch();
    offer("", "");
    for (const std::string& folder : {tools, bundle}) {
        fs::permissions(folder, fs::perms(0555));
        checkForUpdates();
        // Write access returns before the alerts are checked, so the next round and the cleanup
        // find usable folders.
        fs::permissions(folder, fs::perms(0755));
        EXPECT_THAT(alerts(), ElementsAre(HasSubstr("does not have permission")));
    }

    // The owner may write there, but this user is somebody else.
    constexpr uid_t nobody = 65534;
    // Root may write anywhere, so a test run as root takes on another user for this one question.
    // The assertion below makes sure that it changes back.
    const bool wasRoot = ::geteuid() == 0 && ::seteuid(nobody) == 0;
    EXPECT_FALSE((UpdateInstaller{"/usr/bin", "", "", ""}.mayInstall()));
    ASSERT_TRUE(!wasRoot || ::seteuid(0) == 0);
}

TEST_F(UpdateTest, QuitsInTheMiddleOfATransfer) {
    const std::string bytes = archive();
    offer(bytes, sign(bytes));
    // The transfer takes 30 seconds and launch waits 2, so quitting falls in the middle of it.
    // Only the offer may have been shown by then.
    download.delay = 30;
    press("Download update");
    launch();
    EXPECT_EQ(paths().back(), "/new.zip");
    host.quit();
    EXPECT_THAT(alerts(), ElementsAre(HasSubstr("is available for download")));
    expectUntouched();
}

}  // namespace kel::dv
