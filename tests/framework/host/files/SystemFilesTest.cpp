/*
 * Tests finding, moving, trashing and unzipping files on the real file system, inside a temporary
 * folder made for each test. The platform services are pointed at that folder, so the preferences
 * and trash of the user's account stay out of it. TearDown renews the services before the folder
 * goes, so no later test is left with its paths.
 */
#include "foundation/files/Files.h"
#include "framework/host/files/SystemFiles.h"
#include "platform/macos/Services.h"

#include <boost/iostreams/filter/gzip.hpp>
#include <boost/iostreams/filtering_stream.hpp>
#include <filesystem>
#include <fstream>

#include <gtest/gtest.h>

namespace kel::plugin {

class SystemFiles : public testing::Test {
protected:
    void SetUp() override {
        // mkdtemp replaces the X's in place and therefore needs a buffer it may write to. folder
        // has to be set before in() can build the trash path from it.
        std::string pattern = testing::TempDir() + "system-files-XXXXXX";
        folder = ::mkdtemp(pattern.data());
        platform::macos::services().preferencesFolder = folder;
        platform::macos::services().trashFolder = in("trash");
    }
    void TearDown() override {
        platform::macos::renewServices();
        std::filesystem::remove_all(folder);
    }

    std::string in(const std::string& name) const { return folder + "/" + name; }

    std::string folder;
};

TEST_F(SystemFiles, FindsThePreferences) {
    // Without the flag only the path is worked out and nothing is created.
    EXPECT_EQ(getPlatformPrefsPath("Product", false), in("Product"));
    EXPECT_FALSE(utils::fileExists(in("Product")));
    EXPECT_EQ(getPlatformPrefsPath("Product", true), in("Product"));
    unsigned short mode = 0;
    EXPECT_TRUE(utils::getFilePermissions(in("Product"), mode));
    EXPECT_EQ(mode & 0777, 0770);

    // The folder exists by now, yet a failed lookup must still give an empty path.
    platform::macos::services().failures["preferences folder"] = {0, -1};
    EXPECT_EQ(getPlatformPrefsPath("Product", true), "");
}

TEST_F(SystemFiles, MovesFilesAbout) {
    utils::setPlainFileContents(in("a"), "text\n");
    utils::makeDirectory(in("sub"), 0700);
    // Renaming takes a bare name and stays in the same folder, while moving takes the target
    // folder and keeps the name.
    EXPECT_TRUE(renameFile(in("a"), "b"));
    EXPECT_TRUE(moveFile(in("b"), in("sub")));
    EXPECT_EQ(utils::getPlainFileContents(in("sub/b")), "text\n");
    EXPECT_TRUE(moveFileToTrash(in("sub/b")));
    EXPECT_FALSE(utils::fileExists(in("sub/b")));
    EXPECT_FALSE(moveFileToTrash(in("sub/b")));

    EXPECT_FALSE(moveFileToTrash(""));
    EXPECT_FALSE(moveFile(in("sub"), ""));
    EXPECT_FALSE(renameFile(in("sub"), ""));
}

TEST_F(SystemFiles, UnzipsWholeFilesOrNothing) {
    std::string text;
    // Gives 23,890 bytes, so that unzipping has some real work to do.
    for (int i = 0; i < 5000; ++i) text += std::to_string(i) + "\n";
    {
        std::ofstream file(in("zipped"), std::ios::binary);
        // Declared after the file and therefore destroyed first, which writes the end of the gzip
        // data before the file closes.
        boost::iostreams::filtering_ostream zipped;
        zipped.push(boost::iostreams::gzip_compressor());
        zipped.push(file);
        zipped << text;
    }
    EXPECT_TRUE(ungzipFile(in("zipped"), in("text")));
    EXPECT_EQ(utils::getPlainFileContents(in("text")), text);

    utils::setPlainFileContents(in("plain"), text);
    // Half a file still starts as valid gzip, so the error shows only after unzipping has begun.
    std::filesystem::resize_file(in("zipped"), utils::getFileSize(in("zipped")) / 2);
    for (const auto* source : {"zipped", "plain", "missing"}) {
        // A failure must neither touch a target that exists nor leave a new one behind, so each
        // source is tried with both.
        EXPECT_FALSE(ungzipFile(in(source), in("text"))) << source;
        EXPECT_FALSE(ungzipFile(in(source), in("new"))) << source;
    }
    EXPECT_EQ(utils::getPlainFileContents(in("text")), text);
    EXPECT_FALSE(utils::fileExists(in("new")));
}

}  // namespace kel::plugin
