#include "framework/art/paint/Pattern.h"

#include "framework/art/Art.h"
#include "framework/host/values/TextConversion.h"
#include "framework/persistence/IllustratorEntry.h"

namespace kel::plugin {

namespace {

/// What a pattern may be, and how it goes into an entry and comes back. It comes back only as what it really is.
struct Kind {
    Pattern::Type type;
    Operation<AIPatternHandle, AIEntryRef*> AIEntrySuite::*from;
    Operation<AIEntryRef, AIPatternHandle*> AIEntrySuite::*to;
};
constexpr Kind fill{Pattern::fillPattern, &AIEntrySuite::fromFillPattern, &AIEntrySuite::toFillPattern};
constexpr Kind symbol{Pattern::symbol, &AIEntrySuite::fromSymbol, &AIEntrySuite::toSymbol};
constexpr Kind brush{Pattern::brushPattern, &AIEntrySuite::fromBrushPattern, &AIEntrySuite::toBrushPattern};

constexpr struct {
    Kind madeAs, triedAs[3];
} passes[] = {{brush, {symbol, fill, brush}}, {symbol, {brush, fill, symbol}}, {fill, {brush, symbol, fill}}};

}  // namespace

Pattern::Pattern() {
    valid_ = host::pattern()->newPattern(&pattern_) == error::none && pattern_;
    if (!valid_) pattern_ = nullptr;
}

template <class Call>
bool Pattern::done(const Call& call) const {
    return valid_ && (isSymbol_ ? call(host::symbol()) : call(host::pattern())) == error::none;
}

Pattern::Type Pattern::patternType() const {
    if (!valid_) return unknown;
    for (const auto& [madeAs, triedAs] : passes) {
        AIEntryRef made = nullptr;
        if ((host::entry()->*madeAs.from)(pattern_, &made) != error::none) continue;
        const Ref<IllustratorEntry> entry = IllustratorEntry::adopt(made);
        for (const Kind& kind : triedAs) {
            AIPatternHandle back = nullptr;
            if (entry && (host::entry()->*kind.to)(entry->spareReference(), &back) == error::none && back) {
                return kind.type;
            }
        }
    }
    return unknown;
}

bool Pattern::valid() {
    AIBoolean known = false;
    if (done([&](auto* suite) { return suite->valid(pattern_, &known); })) valid_ = known;
    return valid_;
}

bool Pattern::dispose() {
    const bool disposed = done([&](auto* suite) { return suite->remove(pattern_); });
    valid_ = valid_ && !disposed;
    return disposed;
}

std::unique_ptr<Art> Pattern::sourceArt() const {
    AIArtHandle art = nullptr;
    const bool known = done([&](auto* suite) { return suite->art(pattern_, &art); });
    return known && art ? std::make_unique<Art>(art) : nullptr;
}

void Pattern::setSourceArt(const Art* art) {
    if (art) done([&](auto* suite) { return suite->setArt(pattern_, art->artHandle()); });
}

std::string Pattern::name() const {
    ai::UnicodeString name;
    return done([&](auto* suite) { return suite->name(pattern_, &name); }) ? uStringToStdString(name) : "";
}

void Pattern::setName(const std::string& name) {
    const ai::UnicodeString hostName = stdStringToUString(name);
    done([&](auto* suite) { return suite->setName(pattern_, &hostName); });
}

ArtboardRect Pattern::bounds() const {
    AIRealRect tile;
    const bool known = valid_ && host::pattern()->tileBounds(pattern_, &tile) == error::none;
    return known ? ArtboardRect(tile) : ArtboardRect();
}

}  // namespace kel::plugin
