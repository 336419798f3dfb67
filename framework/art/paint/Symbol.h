#pragma once

#include "framework/art/paint/Pattern.h"

namespace kel::plugin {

/// A definition that its instances in the document show.
class Symbol : public Pattern {
public:
    /// Makes an invalid symbol.
    Symbol() : Pattern(true) {}
    explicit Symbol(const AIPatternHandle& symbol);
    /// Defines a symbol from a copy of the art. It is invalid when the host refuses.
    explicit Symbol(const Art* art);
    /// Returns null without art.
    static std::unique_ptr<Symbol> create(const Art* art) { return art ? std::make_unique<Symbol>(art) : nullptr; }

    std::unique_ptr<Symbol> clone() const { return std::make_unique<Symbol>(*this); }

    std::unique_ptr<Art> newInstance(const ArtboardPoint& center, AIPaintOrder order, const Art* prep) const;
};

}  // namespace kel::plugin
