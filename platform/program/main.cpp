// Loads a plug-in module and runs drawing scripts.

#include "platform/host/shell/Host.h"
#include "platform/program/bindings/Globals.h"
#include "platform/program/bindings/Settings.h"
#include "platform/program/script/Engine.h"

#include <cstdio>
#include <filesystem>

namespace {

using namespace platform::program;
using platform::host::Host;
using platform::host::HostSettings;

constexpr const char* usage = "[--preferences folder] [--version 18.0.0] [--locale 3] module script.js ...";

struct CommandLine {
    HostSettings settings;
    std::string module;
    std::vector<std::string> scripts;
};

CommandLine read(const std::vector<std::string>& arguments) {
    CommandLine line;
    std::size_t next = 0;
    // Steps on to the word after the option and returns it, so the loop's own `++next` then moves
    // past that word. With `--locale 3 module a.js`, `next` goes from 0 to 1 here and to 2 in the
    // loop, which ends there. An option at the very end throws, naming itself.
    const auto value = [&] {
        if (++next == arguments.size()) throw ScriptError(arguments[next - 1] + " needs a value");
        return arguments[next];
    };
    for (; next < arguments.size() && arguments[next].starts_with("--"); ++next) {
        const std::string& option = arguments[next];
        if (option == "--preferences") {
            line.settings.preferencesFolder = std::filesystem::absolute(value());
        } else if (option == "--version") {
            line.settings.version = versionOf(value());
        } else if (option == "--locale") {
            line.settings.locale = std::atoi(value().c_str());
        } else {
            throw ScriptError("there is no option " + option);
        }
    }
    // Both the module at `next` and at least one script behind it must exist: with `next` at 2,
    // four arguments are the minimum.
    if (arguments.size() < next + 2) throw ScriptError("a module and a script are needed");
    line.module = arguments[next];
    line.scripts.assign(arguments.begin() + std::ptrdiff_t(next) + 1, arguments.end());
    return line;
}

void run(const CommandLine& line) {
    // Declared before the host and therefore destroyed after it, because functions fetched from
    // scripts call back into this engine.
    Engine engine(globals());
    Host host(line.settings);
    host.start(line.module);
    // The first failing script ends the loop by its exception, which also skips `quit` below.
    for (const std::string& script : line.scripts) engine.run(script);
    // Complains about what the plug-in still holds.
    host.quit();
}

}  // namespace

int main(int count, char** arguments) {
    CommandLine line;
    // Kept apart from the second `try` so that the usage line appears only for a wrong command
    // line.
    try {
        line = read({arguments + 1, arguments + count});
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\nusage: %s %s\n", failure.what(), arguments[0], usage);
        return 1;
    }
    try {
        run(line);
        return 0;
    } catch (const std::exception& failure) {
        // Standard output may be buffered; flushing it first keeps what the scripts printed ahead
        // of the failure.
        std::fflush(stdout);
        std::fprintf(stderr, "%s\n", failure.what());
        return 1;
    }
}
