#pragma once

#include "platform/host/text/Story.h"

#include <map>

namespace platform::host {

class Document;

/// The texts of a document with their named styles, selection and editing focus.
class Stories final : public Lent, public Handled<Stories, ATE::_Stories*> {
public:
    explicit Stories(Document&);

    /// The stories are in the order in which they were made.
    const std::vector<Story*>& all() const;
    /// A copy that is shown nowhere.
    Story& duplicate(const Story&);

    /// The first one is the default style, which has no attributes.
    const std::vector<Ref<TextStyle>>& styles(TextStyle::Kind kind) const { return *styles_[index(kind)]; }
    TextStyle* findStyle(TextStyle::Kind, std::u16string_view name) const;
    TextStyle& addStyle(TextStyle::Kind, std::u16string name);

    struct Selected {
        Story* story;
        TextSpan span;
    };
    /// The selection is in text order. Undo does not cover it.
    std::vector<Selected> selection() const;
    void select(Story&, TextSpan);
    void deselect(Story&, TextSpan);
    void deselectAll() { selection_.clear(); }

    /// The story with the editing focus, or null.
    Story* focus() const;
    void setFocus(Story*);

    Document* document() const { return home_->document; }
    const char* kind() const override { return "stories"; }
    Home* home() const override { return home_.get(); }
    Journal* journal() const override;
    void changing(Aspects) override;

private:
    friend class PointText;
    friend class Story;
    class Presence;
    static std::size_t index(TextStyle::Kind kind) { return static_cast<std::size_t>(kind); }
    void setAlive(Story&, bool);

    Ref<Home> home_;
    /// By their numbers.
    std::map<std::uint64_t, Story*> stories_;
    /// Made when it is asked for.
    mutable std::vector<Story*> listed_;
    std::uint64_t nextNumber_ = 0;
    /// Stories without a frame are held here.
    std::vector<Ref<Story>> loose_;
    Tracked<std::vector<Ref<TextStyle>>> styles_[2];
    std::vector<Selected> selection_;
};

}  // namespace platform::host
