#pragma once

// The scales that the user can choose from: the built-in ones, the custom ones, and any other that a layer has.

#include "framework/ui/entries/BaseEntryData.h"
#include "product/units/Scale.h"

#include <string>

namespace kel::plugin {
class EntriesWidget;
}

namespace kel::dv {

/// Keeps a list or a popup filled with the scales, each hash once.
class ScaleList {
public:
    explicit ScaleList(plugin::EntriesWidget& widget) : widget_(widget) {}

    /// Rebuilds the entries if they would differ, or if they are wanted for something else, and returns whether it has.
    bool update(const std::string& wantedFor = {});

    /// Returns a copy, since the next update may delete the entry, or null when none is chosen.
    std::unique_ptr<Scale> chosen() const;
    bool builtinIsChosen() const;
    void choose(const Scale&);
    plugin::EntriesWidget& widget() const { return widget_; }

private:
    plugin::EntriesWidget& widget_;
};

// The custom scales are known by their hashes.
/// Returns null when there is none.
std::unique_ptr<Scale> findCustomScale(const std::string& hash);
void addCustomScale(const Scale&);
/// A null replacement deletes the scale. Nothing happens when there is no scale with that hash.
void replaceCustomScale(const std::string& hash, const Scale* replacement);

}  // namespace kel::dv
