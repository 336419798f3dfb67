#include "foundation/json/JsonReader.h"

#include "foundation/json/BackslashEnding.h"
#include "foundation/json/JsonWriter.h"
#include "foundation/numbers/Numbers.h"
#include "foundation/text/Strings.h"

#include <charconv>

namespace kel::json {

namespace {

/// Undoes what the writer does to a text between its quotes.
std::string unescaped(std::string_view content) {
    if (content.find('\\') == content.npos) return std::string(content);
    if (content.ends_with(backslashGuard) && endsInBackslash(content)) content.remove_suffix(backslashGuard.size());
    return utils::stringReplaceAll(content, "\\\"", "\"");
}

bool isDigit(char c) { return c >= '0' && c <= '9'; }

/// The number that the text starts with, 0 without one.
double toNumber(std::string_view text) {
    double number = 0;
    const auto result = std::from_chars(text.begin(), text.end(), number);
    if (result.ec != std::errc::result_out_of_range) return number;
    const bool isHuge = text.find_first_of("123456789") < text.find('.');
    return isHuge ? std::copysign(utils::largestDouble, text.front() == '-' ? -1 : 1) : 0;
}

/// Walks the text once, token by token. A stack of states says what may come next.
class Reader {
public:
    explicit Reader(std::string_view text) : text_(text) {}

    Ref<Node> read();

private:
    enum class State { outside, inObject, memberNext, nameRead, valueNext, inArray, elementNext, valueRead };

    bool readToken();
    bool readText();
    bool readNumber();
    bool readLiteral(std::string_view word, Ref<Node> node);
    bool open(Node::Type type, char closing, State inside, State next);
    bool close(State inside);
    void separate();

    bool addUnquoted(Ref<Node> node);
    bool add(Ref<Node> node);
    std::string nextName() const;

    State top() const { return states_.back(); }
    bool leave(State state);

    const std::string_view text_;
    std::size_t at_ = 0;
    std::vector<State> states_{State::outside};
    std::vector<Ref<Node>> containers_;
    std::string_view name_;
    Ref<Node> root_;
};

Ref<Node> Reader::read() {
    at_ = text_.find_first_not_of(" \t\n\r");
    if (at_ == text_.npos || (text_[at_] != '[' && text_[at_] != '{')) return {};
    while (at_ < text_.size()) {
        if (!readToken()) return {};
    }
    return top() == State::outside ? root_ : nullptr;
}

bool Reader::readToken() {
    switch (text_[at_]) {
        case '"':
            return readText();
        case '[':
            return open(Node::Type::array, ']', State::inArray, State::elementNext);
        case '{':
            return open(Node::Type::object, '}', State::inObject, State::memberNext);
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
        default:
            if (isDigit(text_[at_])) return readNumber();
    }
    ++at_;
    return true;
}

/// The name of a member, or a text as value.
bool Reader::readText() {
    const std::size_t start = at_ + 1;
    std::size_t end = text_.find('"', start);
    while (end != text_.npos && text_[end - 1] == '\\') end = text_.find('"', end + 1);
    if (end == text_.npos) return false;
    at_ = end + 1;

    const std::string_view content = text_.substr(start, end - start);
    if (top() == State::memberNext) states_.push_back(State::nameRead);
    if (top() == State::nameRead) {
        name_ = content;
        return true;
    }
    if (top() != State::elementNext && top() != State::valueNext) return false;
    return add(Node::createStr(nextName(), unescaped(content)));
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
    if (utils::stringLower(text_.substr(at_, word.size())) != word) return false;
    at_ += word.size();
    return addUnquoted(std::move(node));
}

bool Reader::open(Node::Type type, char closing, State inside, State next) {
    if (containers_.size() == deepestLevel) return false;
    containers_.push_back(Node::create(type, nextName()));
    if (!root_) root_ = containers_.back();
    states_.push_back(inside);
    ++at_;
    if (!text_.substr(at_).starts_with(closing)) states_.push_back(next);
    return true;
}

bool Reader::close(State inside) {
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

    const Ref<Node> container = std::move(containers_.back());
    containers_.pop_back();
    if (!containers_.empty()) add(container);
    return true;
}

void Reader::separate() {
    leave(State::valueRead);
    leave(State::valueNext);
    leave(State::nameRead);
}

/// Nothing but a comma or a closing bracket may follow a number or a literal.
bool Reader::addUnquoted(Ref<Node> node) {
    states_.push_back(State::valueRead);
    return add(std::move(node));
}

/// Of two members with one name the first stays.
bool Reader::add(Ref<Node> node) {
    if (containers_.empty()) return false;
    Node& container = *containers_.back();
    container.elements() ? container.addElement(std::move(node)) : container.addMember(std::move(node));
    if (top() == State::valueNext) states_.push_back(State::valueRead);
    return true;
}

std::string Reader::nextName() const { return top() == State::valueNext ? unescaped(name_) : std::string(); }

bool Reader::leave(State state) {
    const bool isTop = top() == state;
    if (isTop) states_.pop_back();
    return isTop;
}

}  // namespace

Ref<Node> parse(std::string_view text) { return Reader(text).read(); }

}  // namespace kel::json
