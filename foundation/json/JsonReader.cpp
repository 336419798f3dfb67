/*
 * Turns JSON text into a tree of nodes in one pass. Each token is checked against the top of a
 * state stack, while a second stack holds the open containers. Finished values wait in one list
 * shared by the open containers; a closing bracket moves the tail of that list into its container,
 * which then becomes a value of the one around it. A token that fails ends the parse with null.
 */
#include "foundation/json/JsonReader.h"

#include "foundation/json/BackslashEnding.h"
#include "foundation/json/JsonWriter.h"
#include "foundation/numbers/Numbers.h"
#include "foundation/text/Strings.h"

#include <algorithm>
#include <charconv>
#include <span>

namespace kel::json {

namespace {

/// Undoes what the writer does to a text between its quotes. Most have nothing to undo, and need no copy.
std::string_view unescaped(std::string_view content, std::string& copy) {
    if (content.find('\\') == content.npos) return content;
    if (content.ends_with(backslashGuard) && endsInBackslash(content)) content.remove_suffix(backslashGuard.size());
    // Other escapes stay as they are. The result points into `copy`, which must outlive it.
    return copy = utils::stringReplaceAll(content, "\\\"", "\"");
}

bool isDigit(char c) { return c >= '0' && c <= '9'; }

/// The number that the text starts with, 0 without one.
double toNumber(std::string_view text) {
    double number = 0;
    const auto result = std::from_chars(text.begin(), text.end(), number);
    if (result.ec != std::errc::result_out_of_range) return number;
    // Out of range means too large or too small, and `number` is untouched in both cases. A
    // nonzero digit before the point, or without any point, tells that it is too large; 0.00…01
    // becomes 0.
    const bool isHuge = text.find_first_of("123456789") < text.find('.');
    return isHuge ? std::copysign(utils::largestDouble, text.front() == '-' ? -1 : 1) : 0;
}

/// Walks the text once, token by token. A stack of states says what may come next.
class Reader {
public:
    explicit Reader(std::string_view text) : text_(text) {}

    Ref<Node> read();

private:
    // States pile up within a member: after `{"a":1` the stack is outside, inObject, memberNext,
    // nameRead, valueNext, valueRead. A comma takes it back to memberNext, a closing brace to
    // outside.
    enum class State { outside, inObject, memberNext, nameRead, valueNext, inArray, elementNext, valueRead };

    bool readToken();
    bool readText();
    bool readNumber();
    bool readLiteral(std::string_view word, Ref<Node> node);
    bool readShared();
    bool open(Node::Type type, char closing, State inside, State next);
    bool close(State inside);
    void separate();

    bool addUnquoted(Ref<Node> node);
    bool add(Ref<Node> node);
    Ref<Node> closeContainer();
    std::string_view nextName() const { return top() == State::valueNext ? name_ : std::string_view(); }

    State top() const { return states_.back(); }
    bool leave(State state);

    const std::string_view text_;
    std::size_t at_ = 0;
    std::vector<State> states_{State::outside};
    struct Container {
        Ref<Node> node;
        // Where this container's values begin in `children_`.
        std::size_t firstChild;
    };
    std::vector<Container> containers_;
    /// Of all open containers.
    std::vector<Ref<Node>> children_;
    // Points into the text or into `copiedName_`, and holds until the next name is read.
    std::string_view name_;
    std::string copiedName_;
    Ref<Node> root_;
};

Ref<Node> Reader::read() {
    at_ = text_.find_first_not_of(" \t\n\r");
    if (at_ == text_.npos || (text_[at_] != '[' && text_[at_] != '{')) return {};
    while (at_ < text_.size()) {
        if (!readToken()) return {};
    }
    // A container still open leaves its states on the stack, so a text that breaks off gives null.
    return top() == State::outside ? root_ : nullptr;
}

bool Reader::readToken() {
    switch (text_[at_]) {
        case '"':
            return readText();
        case '[':
            return open(Node::Type::array, ']', State::inArray, State::elementNext);
        case '{':
            return readShared() || open(Node::Type::object, '}', State::inObject, State::memberNext);
        case ']':
            return close(State::inArray);
        case '}':
            return close(State::inObject);
        case 't':
        case 'T':
            return readLiteral("true", Node::createBool(nextName(), true));
        case 'f':
        case 'F':
            return readLiteral("false", Node::createBool(nextName(), false));
        case 'n':
        case 'N':
            return readLiteral("null", Node::create(Node::Type::null, nextName()));
        case '-':
        case '.':
            return readNumber();
        case ',':
            separate();
            break;
        case ':':
            if (top() != State::nameRead) return false;
            states_.push_back(State::valueNext);
            break;
        // Whitespace comes here and is stepped over.
        default:
            if (isDigit(text_[at_])) return readNumber();
    }
    ++at_;
    return true;
}

/// The name of a member, or a text as value.
bool Reader::readText() {
    const std::size_t start = at_ + 1;
    // A quote after a backslash does not end the text. In an empty text the look back finds the
    // opening quote, so it stays in range.
    std::size_t end = text_.find('"', start);
    while (end != text_.npos && text_[end - 1] == '\\') end = text_.find('"', end + 1);
    if (end == text_.npos) return false;
    at_ = end + 1;

    const std::string_view content = text_.substr(start, end - start);
    // A text in this place is a name, so the next test takes it.
    if (top() == State::memberNext) states_.push_back(State::nameRead);
    if (top() == State::nameRead) {
        name_ = unescaped(content, copiedName_);
        return true;
    }
    if (top() != State::elementNext && top() != State::valueNext) return false;
    std::string copy;
    return add(Node::createStr(nextName(), std::string(unescaped(content, copy))));
}

bool Reader::readNumber() {
    std::size_t end = at_ + 1;
    while (end < text_.size() && (isDigit(text_[end]) || text_[end] == '.')) ++end;
    auto node = Node::create(Node::Type::number, nextName());
    node->setDoubleValue(toNumber(text_.substr(at_, end - at_)));
    at_ = end;
    return addUnquoted(std::move(node));
}

bool Reader::readLiteral(std::string_view word, Ref<Node> node) {
    const auto lower = [](char letter) { return static_cast<char>(letter | 0x20); };
    // Setting bit 0x20 makes capitals small, so `TRUE` passes. A text that ends too early is
    // shorter than the word and fails.
    if (!std::ranges::equal(text_.substr(at_, word.size()), word, {}, lower)) return false;
    at_ += word.size();
    return addUnquoted(std::move(node));
}

/// An object whose text is shared already needs no reading. False for any other.
bool Reader::readShared() {
    Ref<SharedText> known = containers_.size() == sharedLevel ? SharedText::atStartOf(text_.substr(at_)) : nullptr;
    if (!known) return false;
    // Jumps past the whole object, so its closing brace never reaches `close`.
    at_ += known->text().size();
    Ref<Node> object = Node::create(Node::Type::object, nextName());
    object->setSharedText(std::move(known));
    return add(std::move(object));
}

bool Reader::open(Node::Type type, char closing, State inside, State next) {
    if (containers_.size() == deepestLevel) return false;
    // The node must be created before `inside` is pushed, which would hide valueNext and with it
    // the name.
    containers_.push_back({Node::create(type, nextName()), children_.size()});
    if (!root_) root_ = containers_.back().node;
    states_.push_back(inside);
    ++at_;
    if (!text_.substr(at_).starts_with(closing)) states_.push_back(next);
    return true;
}

bool Reader::close(State inside) {
    // Pending states go in the reverse order of their pushing, and any may be absent. What remains
    // must match the bracket: `[1}` leaves elementNext on top and fails.
    leave(State::valueRead);
    if (inside == State::inObject) {
        leave(State::valueNext);
        leave(State::nameRead);
        leave(State::memberNext);
    } else {
        leave(State::elementNext);
    }
    if (!leave(inside)) return false;
    ++at_;

    Ref<Node> container = closeContainer();
    // The outermost container has no parent to join; `root_` holds it already.
    if (!containers_.empty()) add(std::move(container));
    return true;
}

/// Of two members with one name the first stays.
Ref<Node> Reader::closeContainer() {
    const auto [container, firstChild] = std::move(containers_.back());
    containers_.pop_back();
    // Inner containers have closed by now, so the rest of the list belongs here. In `[1,[2,3]]`
    // the inner array starts at 1, takes 2 and 3, and leaves the 1 for the outer.
    const auto children = std::span(children_).subspan(firstChild);
    if (container->elements()) {
        for (Ref<Node>& child : children) container->addElement(std::move(child));
    } else {
        // Adding them out of order would take too long.
        constexpr std::size_t many = 1000;
        // Stable, so that members of one name keep their order and the first is still added first.
        if (children.size() > many) std::ranges::stable_sort(children, {}, &Node::name);
        for (Ref<Node>& child : children) container->addMember(std::move(child));
    }
    children_.resize(firstChild);
    return container;
}

void Reader::separate() {
    leave(State::valueRead);
    leave(State::valueNext);
    leave(State::nameRead);
}

/// Nothing but a comma or a closing bracket may follow a number or a literal.
bool Reader::addUnquoted(Ref<Node> node) {
    // Pushed before `add`, which then no longer sees valueNext and pushes no second one. In an
    // array, `add` would push none at all.
    states_.push_back(State::valueRead);
    return add(std::move(node));
}

bool Reader::add(Ref<Node> node) {
    if (containers_.empty()) return false;
    children_.push_back(std::move(node));
    // Keeps a second value from following without a comma, as in `"a":"x" "y"`.
    if (top() == State::valueNext) states_.push_back(State::valueRead);
    return true;
}

bool Reader::leave(State state) {
    const bool isTop = top() == state;
    if (isTop) states_.pop_back();
    return isTop;
}

}  // namespace

Ref<Node> parse(std::string_view text) { return Reader(text).read(); }

// An array at the root gives null, just as a failed parse does.
Ref<Node> parseObject(std::string_view text) {
    Ref<Node> node = parse(text);
    return node && node->members() ? node : nullptr;
}

}  // namespace kel::json
