#pragma once

#include "platform/host/text/Attributes.h"
#include "platform/host/text/TextStyle.h"

#include <functional>

namespace platform::host {

class Art;
class Frame;
class Stories;

/// The formatting of a stretch of text, over and above the defaults.
struct TextFormat {
    /// These are the local attributes of the characters and of the paragraphs that they are in.
    Attributes local;
    /// Null stands for the default style.
    Ref<TextStyle> charStyle, paraStyle;

    /// The local value, else the styles', else the default; null when nothing says it.
    const AttributeValue* find(Attribute) const;
    template <class T>
    T get(Attribute attribute, T otherwise = {}) const {
        const AttributeValue* value = find(attribute);
        return value ? std::get<T>(*value) : otherwise;
    }
    /// Returns the effective attributes, including those of the styles and the defaults.
    Attributes all() const;
    bool operator==(const TextFormat&) const = default;
};

/// How the outlines of such text are painted.
AIPathStyle paintOf(const TextFormat&);

struct TextRun {
    std::size_t length;
    TextFormat format;
    bool operator==(const TextRun&) const = default;
};

/// Units from `start` to before `end`.
struct TextSpan {
    std::size_t start = 0, end = 0;
    std::size_t size() const { return end - start; }
    bool operator==(const TextSpan&) const = default;
};

/// A text with its attributes. Every change is kept in the document's journal and is a change of the art that shows it.
class Story final : public Lent, public Handled<Story, ATE::_Story*> {
public:
    explicit Story(Stories&);

    const std::u16string& text() const { return content_->text; }
    std::size_t size() const { return text().size(); }
    /// The runs cover the whole text, and neighbouring runs differ.
    const std::vector<TextRun>& runs() const { return content_->runs; }
    /// Returns the format of the character at the offset, or of the last one at the end. For an empty text it is the
    /// format that was set last.
    const TextFormat& formatAt(std::size_t offset) const;
    TextSpan clamped(std::int64_t start, std::int64_t end) const;

    void insert(std::size_t offset, std::u16string_view, const TextFormat&);
    void insert(std::size_t offset, const Story& source, TextSpan);
    void erase(TextSpan);
    /// Replaces units one for one.
    void overwrite(std::size_t offset, std::u16string_view);
    /// Replaces the whole text. The new text takes the format of the first character.
    void setText(std::u16string_view);
    void setContent(std::u16string text, std::vector<TextRun> runs);
    /// Changes the formats in a span; splits and joins runs as needed. An empty text changes its waiting format.
    void format(TextSpan, const std::function<void(TextFormat&)>& change);

    /// Returns the whole paragraphs that the span reaches into. A closing CR belongs to its paragraph, and no paragraph
    /// follows the last one.
    std::vector<TextSpan> paragraphs(TextSpan) const;
    /// Widens the span from the start of the first paragraph that it touches to the end of the last.
    TextSpan wholeParagraphs(TextSpan) const;
    /// Words are runs of anything but spaces, tabs and line ends.
    std::vector<TextSpan> words(TextSpan) const;
    std::vector<TextSpan> formatRuns(TextSpan) const;

    Stories& stories() const;
    /// Returns null for a text that is shown nowhere.
    Frame* frame() const { return frame_; }
    /// Tells whether the text belongs to its document now.
    bool alive() const { return alive_ && home_->document; }

    const char* kind() const override { return "story"; }
    Home* home() const override { return home_.get(); }
    Journal* journal() const override;
    void changing(Aspects) override;
    bool hasLeft() const override { return !alive(); }

private:
    friend class Frame;
    friend class PointText;
    friend class Stories;
    struct Content {
        std::u16string text;
        /// An empty text has one run of length 0.
        std::vector<TextRun> runs{{0, {}}};
        bool operator==(const Content&) const = default;
    };
    /// The run that begins there, made by splitting where needed.
    static std::size_t splitAt(Content&, std::size_t offset);
    /// Gives the paragraph around the offset one look, and joins equal neighbours.
    static void tidy(Content&, std::size_t offset);

    Ref<Home> home_;
    Frame* frame_ = nullptr;
    bool alive_ = false;
    std::uint64_t number_ = 0;
    Tracked<Content> content_;
};

}  // namespace platform::host
