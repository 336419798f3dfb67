#pragma once

#include "framework/host/values/ArtboardRect.h"
#include "platform/interface/suites/Documents.h"

#include <memory>
#include <string>

namespace kel::plugin {

/// One artboard of the document in front, known by its index: when others come or go before it, this wrapper stands for
/// another one.
class Artboard {
public:
    explicit Artboard(int index) : index_(index) {}

    std::unique_ptr<Artboard> clone() const { return std::make_unique<Artboard>(index_); }
    int id() const { return index_; }
    bool sameAs(const Artboard* other) const { return valid_ && other && index_ == other->index_; }
    /// The active artboard is the one that the user works on.
    bool active() const;
    /// Deletes the artboard, which makes the wrapper invalid: it answers with nothing and does nothing.
    bool dispose();

    /// Returns the host's defaults when there is no such artboard.
    ai::ArtboardProperties properties() const;
    ArtboardRect bounds() const;
    void setBounds(const ArtboardRect&);
    /// The origin is measured from the top left corner of the artboard.
    ArtboardPoint rulerOrigin() const;
    void setRulerOrigin(const ArtboardPoint&);
    std::string name() const;
    void setName(const std::string&);

private:
    /// Returns false when there is no such artboard.
    bool read(ai::ArtboardProperties&) const;
    template <class Change>
    void change(const Change&);

    bool valid_ = true;
    int index_;
};

}  // namespace kel::plugin
