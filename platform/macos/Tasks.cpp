#include "platform/interface/system/Tasks.h"

#include "platform/macos/Services.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace platform {

int runTask(const std::string& program, const std::vector<std::string>& arguments) {
    macos::Services& services = macos::services();
    std::string line = program;
    std::vector<char*> words{const_cast<char*>(program.c_str())};
    for (const std::string& argument : arguments) {
        line += " " + argument;
        words.push_back(const_cast<char*>(argument.c_str()));
    }
    words.push_back(nullptr);
    services.tasks.push_back(line);
    if (services.refuses("task")) return -1;

    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addopen(&files, STDIN_FILENO, "/dev/null", O_RDONLY, 0);
    pid_t child = 0;
    const int failure = posix_spawn(&child, program.c_str(), &files, nullptr, words.data(), environ);
    posix_spawn_file_actions_destroy(&files);
    int status = 0;
    if (failure || waitpid(child, &status, 0) != child || !WIFEXITED(status)) return -1;
    return WEXITSTATUS(status);
}

}  // namespace platform
