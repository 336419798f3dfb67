/*
 * Runs the file helpers against a real temporary folder. Each test gets a folder of its own, which
 * is made before it and deleted with its contents afterwards, and builds its paths with `in`.
 * Listing the names at the end of a test shows that neither a replacement nor a failed copy leaves
 * extra files behind.
 */
#include "foundation/files/FileReplacement.h"
#include "foundation/files/Files.h"

#include <filesystem>
#include <fstream>

#include <gmock/gmock.h>
#include <sys/stat.h>

namespace kel::utils {

using testing::UnorderedElementsAre;

class Files : public testing::Test {
protected:
    void SetUp() override {
        std::string pattern = testing::TempDir() + "files-XXXXXX";
        // `mkdtemp` replaces the six X in place, so it needs a writable buffer. The result points
        // into that buffer and is copied before `pattern` goes away.
        folder = ::mkdtemp(pattern.data());
    }
    void TearDown() override { std::filesystem::remove_all(folder); }

    std::string in(const std::string& name) const { return folder + "/" + name; }
    std::vector<std::string> names() const {
        std::vector<std::string> found;
        EXPECT_TRUE(filesInDirectory(folder, found));
        return found;
    }

    std::string folder;
};

TEST_F(Files, MakesFoldersWithExactlyTheirMode) {
    // Under this mask a plain `mkdir` would cut 0770 down to 0700, so the check below shows that
    // the mode is applied regardless. The mask belongs to the whole process and is put back at
    // once.
    const mode_t mask = ::umask(077);
    EXPECT_TRUE(makeDirectory(in("presets"), 0770));
    ::umask(mask);
    unsigned short mode = 0;
    EXPECT_TRUE(getFilePermissions(in("presets"), mode));
    EXPECT_EQ(mode & 0777, 0770);

    // An existing folder counts as success but keeps its mode.
    EXPECT_TRUE(makeDirectory(in("presets"), 0700));
    getFilePermissions(in("presets"), mode);
    EXPECT_EQ(mode & 0777, 0770);
    EXPECT_FALSE(makeDirectory(in("missing/child"), 0770));
}

TEST_F(Files, ReadsTextsWithLineFeeds) {
    // Reading drops carriage returns and adds a missing last line feed, except to an empty text.
    // "\n\r" does not end in a line feed, so it gains one and reads as two. The file keeps the
    // bytes as written, as its size shows.
    const std::pair<std::string, std::string> cases[] = {
        {"a\r\nb", "a\nb\n"}, {"a\rb\n", "ab\n"}, {"", ""}, {"\n\r", "\n\n"}};
    for (const auto& [written, read] : cases) {
        EXPECT_TRUE(setPlainFileContents(in("text"), written));
        EXPECT_EQ(getFileSize(in("text")), written.size());
        EXPECT_EQ(getPlainFileContents(in("text")), read);
    }
    EXPECT_EQ(getPlainFileContents(in("missing")), "");
    EXPECT_EQ(getPlainFileContents(folder), "");
    EXPECT_FALSE(setPlainFileContents(in("missing/text"), "a"));
}

TEST_F(Files, ReplacesAFileInOneStep) {
    setPlainFileContents(in("text"), "old\n");
    std::filesystem::permissions(in("text"), std::filesystem::perms{0600});
    std::filesystem::create_symlink(in("text"), in("link"));
    {
        // Goes out of scope without being completed, so the partial text must never show up under
        // the real name.
        FileReplacement unfinished(in("text"));
        EXPECT_TRUE(unfinished.write("ne"));
        EXPECT_EQ(getPlainFileContents(in("text")), "old\n");
    }
    EXPECT_EQ(getPlainFileContents(in("text")), "old\n");

    // Writing through the link changes its target. The link stays a link, and the target keeps its
    // mode 0600.
    EXPECT_TRUE(setPlainFileContents(in("link"), "new\n"));
    EXPECT_EQ(getPlainFileContents(in("text")), "new\n");
    EXPECT_TRUE(std::filesystem::is_symlink(in("link")));
    unsigned short mode = 0;
    getFilePermissions(in("text"), mode);
    EXPECT_EQ(mode & 0777, 0600);
    EXPECT_THAT(names(), UnorderedElementsAre("text", "link"));
}

TEST_F(Files, CopiesWholeFilesOrNothing) {
    const std::string bytes = std::string(200000, 'x') + '\0' + "\r\nend";
    setPlainFileContents(in("source"), bytes);
    EXPECT_TRUE(copyFileToPath(in("source"), in("copy")));
    // Read as raw bytes, because `getPlainFileContents` would drop the carriage return and add a
    // line feed.
    std::ifstream copy(in("copy"), std::ios::binary);
    EXPECT_EQ(std::string(std::istreambuf_iterator<char>(copy), {}), bytes);

    EXPECT_FALSE(copyFileToPath(in("missing"), in("other")));
    EXPECT_FALSE(copyFileToPath(folder, in("other")));
    EXPECT_FALSE(copyFileToPath(in("source"), in("missing/copy")));
    EXPECT_THAT(names(), UnorderedElementsAre("source", "copy"));
}

TEST_F(Files, ListsFoldersBehindWhatIsThere) {
    setPlainFileContents(in(".hidden"), "");
    makeDirectory(in("sub"), 0700);
    // The listing appends to what the vector holds, and a failed call leaves it as it was.
    std::vector<std::string> found{"earlier"};
    EXPECT_TRUE(filesInDirectory(folder, found));
    EXPECT_THAT(found, UnorderedElementsAre("earlier", ".hidden", "sub"));
    EXPECT_FALSE(filesInDirectory(in("missing"), found));
    EXPECT_FALSE(filesInDirectory(in(".hidden"), found));
    EXPECT_EQ(found.size(), 3);
}

TEST_F(Files, AnswersForMissingFiles) {
    // Starts at 1 so that the 0 below must come from the failed call.
    unsigned short mode = 1;
    EXPECT_FALSE(getFilePermissions(in("missing"), mode));
    EXPECT_EQ(mode, 0);
    EXPECT_EQ(getFileSize(in("missing")), -1);
    EXPECT_FALSE(fileExists(in("missing")));
    EXPECT_TRUE(fileExists(folder));
}

}  // namespace kel::utils
