#pragma once

#include "framework/host/values/ArtboardRect.h"
#include "platform/interface/suites/Art.h"

#include <memory>
#include <string>

namespace kel::plugin {

class Art;

/// A pattern of the host, which counts symbols and brush patterns among them. Once it is gone everything answers 0,
/// false, empty or null.
class Pattern {
public:
    enum Type : int { unknown = 0, fillPattern = 10, symbol = 20, brushPattern = 30 };

    /// Creates a new pattern, which is invalid when the host refuses.
    Pattern();
    explicit Pattern(const AIPatternHandle& pattern) : valid_(true), pattern_(pattern) {}
    static std::unique_ptr<Pattern> create() { return std::make_unique<Pattern>(); }

    const AIPatternHandle& patternHandle() const { return pattern_; }
    std::unique_ptr<Pattern> clone() const { return std::make_unique<Pattern>(*this); }
    Type patternType() const;
    /// Asks the host whether the pattern still exists.
    bool valid();
    /// Deletes the pattern from the document.
    bool dispose();

    /// The source art defines the pattern.
    std::unique_ptr<Art> sourceArt() const;
    void setSourceArt(const Art* art);
    std::string name() const;
    void setName(const std::string& name);
    /// Returns the bounds of one tile.
    ArtboardRect bounds() const;

protected:
    explicit Pattern(bool isSymbol) : isSymbol_(isSymbol) {}

    bool valid_ = false;
    AIPatternHandle pattern_ = nullptr;

private:
    /// Symbols have a suite of their own with the same operations.
    template <class Call>
    bool done(const Call& call) const;

    bool isSymbol_ = false;
};

}  // namespace kel::plugin
