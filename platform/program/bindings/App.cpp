// What scripts can do with the host itself.

#include "platform/host/text/Font.h"
#include "platform/program/bindings/HostValues.h"
#include "platform/program/bindings/Options.h"
#include "platform/program/bindings/Settings.h"
#include "platform/program/bindings/Windows.h"

#include <utility>

namespace platform::program {

using host::Host;

// What the host tells

template <>
struct Convert<host::ToolEntry> {
    // From here to CursorShown there is only this direction, without a from: scripts read these
    // records as plain objects but cannot hand them back as arguments.
    static Value to(const host::ToolEntry& tool) {
        return Members{{"title", tool.title},
                       {"name", tool.name},
                       {"tip", tool.tip},
                       {"number", tool.number},
                       {"toolset", tool.toolset}};
    }
};

template <>
struct Convert<host::MenuEntry> {
    static Value to(const host::MenuEntry& item) {
        return Members{{"text", item.text}, {"enabled", item.enabled}, {"checked", item.checked}};
    }
};

template <>
struct Convert<host::Shown> {
    static Value to(const host::Shown& shown) {
        return Members{{"kind", shown.kind},
                       {"title", shown.title},
                       {"texts", Convert<std::vector<std::string>>::to(shown.texts)},
                       {"buttons", Convert<std::vector<std::string>>::to(shown.buttons)},
                       {"answer", shown.answer}};
    }
};

template <>
struct Convert<host::DrawingCall> {
    static Value to(const host::DrawingCall& call) {
        // This starts as null because the result of find is not looked at. If the lookup leaves it
        // alone, the script sees a null font instead of a name.
        host::Font* font = nullptr;
        host::Font::find(call.font, font);
        return Members{{"operation", call.operation},
                       {"points", Convert<std::vector<AIPoint>>::to(call.points)},
                       {"filled", call.filled},
                       {"text", call.text},
                       {"horizontal", call.horizontal},
                       {"vertical", call.vertical},
                       {"colour", Convert<AIRGBColor>::to(call.colour)},
                       {"opacity", call.opacity},
                       {"font", font ? Value(font->name) : nullptr},
                       {"fontSize", call.fontSize}};
    }
};

template <>
struct Convert<host::LogEntry> {
    static Value to(const host::LogEntry& entry) {
        return Members{{"action", entry.action}, {"suite", entry.suite}, {"version", entry.version}};
    }
};

template <>
struct Convert<host::MousePost> {
    static Value to(const host::MousePost& event) {
        return Members{{"kind", event.kind}, {"where", Convert<AIPoint>::to(event.where)}};
    }
};

template <>
struct Convert<host::ContextCounts> {
    static Value to(const host::ContextCounts& counts) {
        return Members{{"open", counts.open}, {"unbalanced", counts.unbalanced}, {"refused", counts.refused}};
    }
};

template <>
struct Convert<host::CursorShown> {
    static Value to(const host::CursorShown& cursor) {
        return Members{{"resource", cursor.resource}, {"hotSpot", Convert<AIPoint>::to(cursor.hotSpot)}};
    }
};

namespace {

// What the user does

host::Document* newDocument(Host& host, std::optional<Members> given) {
    // This throws while the mouse button is down, unless the workspace is in a turn. It stands
    // before the options are read, so a refused call changes nothing.
    needFreeHand();
    Options options(std::move(given));
    const double width = options.take<double>("width").value_or(612),
                 height = options.take<double>("height").value_or(792);
    const std::string title = options.take<std::string>("title").value_or("");
    options.finish("a new document");
    return &host.newDocument(width, height, title);
}

host::Document* open(Host& host, const std::string& file) {
    needFreeHand();
    return &host.open(file);
}

void makeCurrent(Host& host, host::Document& document) {
    needFreeHand();
    host.makeCurrent(document);
}

void drag(Host& host, double x, double y, Keys keys, std::optional<int> steps) {
    host.drag(x, y, keys.bits, steps.value_or(1));
}

Value tool(Host& host, const Value& choice) {
    // Asking for the current tool is allowed in the middle of a drag, so this comes before the
    // check for a free hand. Only choosing needs the button up.
    if (choice.isUndefined()) return host.tool();
    needFreeHand();
    // A number is a place in the list that the script reads as tools, counted from 0, and not the
    // tool's own number. With 3 tools, 2 picks the last and 3 throws. Anything else must be a
    // string and goes to the host as a name.
    if (choice.as<double>()) {
        const auto tools = host.tools();
        const auto place = Convert<std::size_t>::from(choice);
        if (place >= tools.size()) throw ScriptError("there are only " + std::to_string(tools.size()) + " tools");
        host.chooseTool(tools[place].number);
    } else {
        host.chooseTool(Convert<std::string>::from(choice));
    }
    return {};
}

void release(Host& host, std::optional<double> x, std::optional<double> y, Keys keys) {
    // A place counts only if both coordinates are there. With x alone the button is released by
    // the overload without a place.
    if (x && y) {
        host.release(*x, *y, keys.bits);
    } else {
        host.release(keys.bits);
    }
}

/// `{hold: seconds}` stands among the modifiers.
void key(Host& host, const Value& name, std::optional<Members> keys) {
    Options options(std::move(keys));
    // This must be taken out before the rest is read as keys, because the conversion to Keys
    // throws for any name that is no modifier. {hold: 2, shift: true} gives 2 seconds and the
    // shift bit.
    const double hold = options.take<double>("hold").value_or(0);
    host.key(name.text(), Convert<Keys>::from(options.left()).bits, hold);
}

Value menu(Host& host, std::optional<std::string> text) {
    // Without a text this only reads the entries, so it works while the mouse button is down.
    if (!text) return Convert<std::vector<host::MenuEntry>>::to(host.menu());
    needFreeHand();
    host.chooseMenu(*text);
    return {};
}

/// A distance [dx, dy] stands for the matrix that moves art by it.
AIRealMatrix matrixOf(const Value& value) {
    if (!value.isThere()) return {};
    const List* numbers = value.as<List>();
    // The length decides: two numbers are a distance, and everything else goes to the matrix
    // conversion, which refuses whatever is not a list of six numbers.
    if (!numbers || numbers->size() != 2) return Convert<AIRealMatrix>::from(value);
    const auto distance = Convert<AIRealPoint>::from(value);
    // The point conversion has already turned the vertical sign, so [10, 20] gives tx 10 and ty
    // -20. The other entries keep the defaults of the type.
    return {.tx = distance.h, .ty = distance.v};
}

void command(Host& host, const std::string& name, const Value& value) {
    needFreeHand();
    host.command(name, matrixOf(value));
}

host::Answer answerOf(const Value& value) {
    // The kind of the value picks the answer: a string names a button, a function works on the
    // dialog itself, null is a colour dialog without a colour and not accepted, and the rest must
    // be an object with a color.
    if (const auto* button = value.as<std::string>()) return *button;
    // The function is copied into the answer because it runs later, when the host uses the answer.
    // Only then is openDialog() called, so the script gets the dialog of that moment.
    if (const auto* function = value.as<Function>())
        return calledByHost([use = *function](const List&) { return use({openDialog()}); });
    if (value.isNull()) return host::ColourAnswer{std::nullopt, false};
    const Value& accept = value["accept"];
    // A missing accept counts as true: {color: c} accepts the colour, while {color: c, accept:
    // false} hands over the colour and still declines.
    return host::ColourAnswer{Convert<AIColor>::from(value["color"]),
                              accept.isUndefined() || Convert<bool>::from(accept)};
}

void answer(Host& host, const Rest& answers) {
    for (const Value& value : answers) host.answer(answerOf(value));
}

macos::WebAnswer webAnswer(const Value& value) {
    macos::WebAnswer answer;
    if (const auto* text = value.as<std::string>()) {
        // A bare string is the body, with the default status and delay, except for the word
        // "drop", which means silence. To send that word as a body, a script must write {body:
        // "drop"}.
        answer.drop = *text == "drop";
        if (!answer.drop) answer.body = *text;
        return answer;
    }
    Options options(Convert<Members>::from(value));
    answer.status = options.take<int>("status").value_or(answer.status);
    answer.body = options.take<std::string>("body").value_or("");
    answer.delay = options.take<double>("delay").value_or(answer.delay);
    answer.error = options.take<std::string>("error").value_or("");
    options.finish("an answer");
    return answer;
}

void registerAddress(Host& host, const std::string& name, const Value& value) {
    // A function is asked anew whenever the web calls this answer, so it can vary with the
    // address. Any other value is converted once, below, and a mistake in it throws at
    // registration.
    if (const auto* function = value.as<Function>()) {
        host.web().answer(name, [function = *function](const std::string& url) {
            macos::WebAnswer answer;
            // The wrapper catches what the script throws and passes it to the host as a complaint.
            // The answer then keeps its defaults: status 200, an empty body and a delay of 0.1.
            // Capturing by reference is fine because the wrapper is called on the spot.
            calledByHost([&](const List&) {
                answer = webAnswer(function({url}));
                return Value();
            })();
            return answer;
        });
    } else {
        host.web().answer(name, [answer = webAnswer(value)](const std::string&) { return answer; });
    }
}

// Failures on purpose

Host::Failure failureOf(const Value& times) {
    // Without an argument the defaults of Failure stand. A number sets only times, so 3 leaves at
    // and code alone. An object sets all three: {at: 2} gives at 2, times -1 and the default code.
    Host::Failure failure;
    if (times.as<Members>()) {
        failure.at = Convert<std::optional<int>>::from(times["at"]).value_or(1);
        failure.times = Convert<std::optional<int>>::from(times["times"]).value_or(-1);
        failure.code = Convert<std::optional<Error>>::from(times["code"]).value_or(failure.code);
    } else if (!times.isUndefined()) {
        failure.times = Convert<int>::from(times);
    }
    return failure;
}

Error message(Host& host, const std::string& caller, const std::string& selector) {
    return host.message(caller, selector);
}

std::string nameOrEmpty(const Value& name) { return name.isThere() ? Convert<std::string>::from(name) : std::string(); }

void fail(Host& host, const Value& suite, const Value& operation, const Value& times) {
    host.fail(nameOrEmpty(suite), nameOrEmpty(operation), failureOf(times));
}

void during(Host& host, const std::string& selector, int n, const Function& function) {
    // The function runs from inside the host, so it is wrapped: what it throws becomes a complaint
    // and does not unwind through the host's own code.
    host.during(selector, n, calledByHost(function));
}

// Plain members of Host are bound directly; the functions above stand in where arguments need
// converting or a free hand is required. Reading "notifications" has an effect: it hands over the
// list and leaves an empty one, so a second read shows only what came in between.
const std::vector<Member> members = {
    method("newDocument", newDocument),
    method("open", open),
    property("document", &Host::document, makeCurrent),
    reading("documents", &Host::documents),

    method("tool", tool),
    reading("tools", &Host::tools),
    method("press", [](Host& host, double x, double y, Keys keys) { host.press(x, y, keys.bits); }),
    method("drag", drag),
    method("release", release),
    method("click", [](Host& host, double x, double y, Keys keys) { host.click(x, y, keys.bits); }),
    method("track", [](Host& host, double x, double y, Keys keys) { host.track(x, y, keys.bits); }),
    method("toolOptions", &Host::toolOptions),
    method("diameter", &Host::diameter),
    method("suspend", &Host::suspend),
    method("resume", &Host::resume),
    method("key", key),
    method("menu", menu),
    method("command", command),
    method("answer", answer),

    method("wait", &Host::wait),
    method("ticks", &Host::ticks),
    property("now", &Host::now, &Host::setNow),

    method("fail", fail),
    method("withhold",
           [](Host& host, const std::string& suite, const Value& times) {
               // A missing count becomes -1, the same value that failureOf uses for an object
               // without times.
               host.withhold(suite, times.isUndefined() ? -1 : Convert<int>::from(times));
           }),
    method("notify", &Host::notify),
    method("message", message),
    method("during", during),
    method("set", changeSettings),
    method("web", registerAddress),
    method("restart", &Host::restart),

    reading("shown", &Host::shown),
    reading("requests", [](Host& host) { return host.web().requests; }),
    reading("opened", &Host::opened),
    reading("trash", &Host::trash),
    reading("folder", &Host::preferencesFolder),
    reading("tasks", &Host::tasks),
    reading("beeps", &Host::beeps),
    reading("cursor", &Host::cursor),
    reading("overlay", &Host::overlay),
    reading("posted", &Host::posted),
    method("operations", &Host::operations),
    method("calls", &Host::calls),
    reading("suites", &Host::suitesHeld),
    reading("log", &Host::log),
    reading("references", &Host::references),
    reading("contexts", [](Host& host) { return host.contexts().counts(); }),
    reading("leaks", &Host::leaks),
    reading("notifications", [](Host& host) { return std::exchange(host.notifications, {}); }),
};

}  // namespace

const ObjectType& appType() {
    // The type is built at the first call from a table filled during static initialisation. Do not
    // call this from the initialiser of a global in another source file, where the table may still
    // be empty.
    static const ObjectType type("app", members);
    return type;
}

}  // namespace platform::program
