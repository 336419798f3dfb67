#pragma once

// The scales that the user can choose from: the built-in ones, the custom ones, and any other that a layer has.

#include "framework/ui/entries/BaseEntryData.h"
#include "product/units/Scale.h"

#include <optional>
#include <string>

namespace kel::plugin {
class EntriesWidget;
}

namespace kel::dv {

/// Keeps a list or a popup filled with the scales, each hash once.
class ScaleList {
public:
    explicit ScaleList(plugin::EntriesWidget& widget) : widget_(widget) {}

    /// Every change of the current layer asks for this, so the entries stay while they would come out the same.
    void update();
    void clear();

    /// A copy, since the entry goes with the next update. Null when none is chosen.
    std::unique_ptr<Scale> chosen() const;
    bool builtinIsChosen() const;
    void choose(const Scale&);
    plugin::EntriesWidget& widget() const { return widget_; }

private:
    plugin::EntriesWidget& widget_;
    /// What the entries were made from.
    std::optional<std::string> source_;
};

// The custom scales are known by their hashes.
/// Null when there is none.
std::unique_ptr<Scale> findCustomScale(const std::string& hash);
void addCustomScale(const Scale&);
/// Null deletes it. Nothing happens when there is none.
void replaceCustomScale(const std::string& hash, const Scale* replacement);

}  // namespace kel::dv
