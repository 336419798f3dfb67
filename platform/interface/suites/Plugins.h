#pragma once

// Plug-in management: access, files and names of plug-ins, messages between them, folders, resources.

#include "platform/interface/Suite.h"
#include "platform/interface/UnicodeString.h"

struct SPAccessSuite {
    static constexpr SuiteId id{"SP Access Suite", {3, 3, 3, 3}};
    /// Keeps the plug-in loaded until the access is released.
    Operation<SPPluginRef, SPAccessRef*> acquirePlugin;
    Operation<SPAccessRef> releasePlugin;
};

struct SPBlocksSuite {
    static constexpr SuiteId id{"SP Blocks Suite", {2, 2, 2, 2}};
};

struct SPSuitesSuite {
    static constexpr SuiteId id{"SP Suites Suite", {2, 2, 2, 2}};
};

struct SPInterfaceSuite {
    static constexpr SuiteId id{"SP Interface Suite", {2, 2, 2, 2}};
    Operation<SPPluginRef, struct SPMessageData*> setupMessageData;
    Operation<SPPluginRef, struct SPMessageData*> emptyMessageData;
    Operation<SPPluginRef, const char* /*caller*/, const char* /*selector*/, void* /*message*/, Error* /*answer*/>
        sendMessage;
};

struct SPPluginsSuite {
    static constexpr SuiteId id{"SP Plug-ins Suite", {5, 5, 5, 5}};
    Operation<SPPluginRef, SPPlatformFileReference*> file;
    Operation<SPPluginRef, const char**> name;
    Operation<SPPluginRef, const char*> setName;
    Operation<SPPluginRef, AIBoolean*> started;
    Operation<SPPluginRef, AIBoolean*> broken;
    Operation<SPPluginListIteratorRef*> newIterator;
    /// The plug-in is null after the last one.
    Operation<SPPluginListIteratorRef, SPPluginRef*> nextPlugin;
    Operation<SPPluginListIteratorRef> deleteIterator;
};

using AIPluginOptions = std::int32_t;

struct AIPluginSuite {
    static constexpr SuiteId id{"AI Plugin Suite", {1003, 1004, 1005, 1005}};
    Operation<SPPluginRef, AIPluginOptions*> options;
    Operation<SPPluginRef, AIPluginOptions> setOptions;
};

struct AITagSuite {
    static constexpr SuiteId id{"AI Tag Suite", {1002, 1003, 1004, 1004}};
};

using AIFolderType = std::int32_t;

struct AIFoldersSuite {
    static constexpr SuiteId id{"AI Folders Suite", {1003, 1004, 1005, 1005}};
    /// The path has no separator at the end, and the folder is not created.
    Operation<AIFolderType, ai::UnicodeString*> folderPath;
};

struct AIFilePathSuite {
    static constexpr SuiteId id{"AI File Path Suite", {1002, 1003, 1004, 1004}};
    Operation<SPPlatformFileReference, ai::UnicodeString* /*full path*/> fromPlatformFile;
    Operation<const ai::UnicodeString* /*full path*/, ai::UnicodeString*> fileName;
};

struct AIURLSuite {
    static constexpr SuiteId id{"AI URL Suite", {1001, 1002, 1003, 1003}};
    Operation<AIBoolean*> browserAvailable;
    Operation<const char*> open;
};

struct AIDataFilterSuite {
    static constexpr SuiteId id{"AI Data Filter Suite", {1006, 1007, 1008, 1008}};
    /// Finds the resource by number, or by name when the number is 0.
    Operation<SPPluginRef, std::uint32_t /*type*/, std::int16_t /*number*/, const char* /*name*/, AIDataFilter**>
        newResource;
    Operation<AIDataFilter*, char* /*buffer*/, std::int32_t* /*count in and out*/> read;
    /// Writes the next filter of the chain, or null when none is left.
    Operation<AIDataFilter*, AIDataFilter**> unlink;
};

/// The plug-in only acquires it: its preferences lie in files of its own.
struct AIPreferenceSuite {
    static constexpr SuiteId id{"AI Preference Suite", {1004, 1005, 1006, 1006}};
};
