#pragma once

#include "framework/art/paint/Pattern.h"

namespace kel::plugin {

/// A definition that its instances in the document show.
class Symbol : public Pattern {
public:
    /// An invalid one.
    Symbol() : Pattern(true) {}
    explicit Symbol(const AIPatternHandle& symbol);
    /// Of a copy of the art. Invalid when the host refuses.
    explicit Symbol(const Art* art);
    /// Null without art.
    static std::unique_ptr<Symbol> create(const Art* art) { return art ? std::make_unique<Symbol>(art) : nullptr; }

    std::unique_ptr<Symbol> clone() const { return std::make_unique<Symbol>(*this); }

    std::unique_ptr<Art> newInstance(const ArtboardPoint& center, AIPaintOrder order, const Art* prep) const;
};

}  // namespace kel::plugin
