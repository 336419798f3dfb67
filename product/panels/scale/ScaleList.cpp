/*
 * Fills a list or popup with scales and edits the stored custom ones. An update first gathers the
 * custom scales and those of the layers, then offers them to the widget behind the built-in ones,
 * so that a position in the list tells whether a scale is built in. The hash is the identity
 * throughout: it names entries, finds duplicates, and selects the scale to replace or delete.
 */
#include "product/panels/scale/ScaleList.h"

#include "framework/ui/entries/EntriesWidget.h"
#include "framework/ui/entries/EntryDataObj.h"
#include "product/forms/Lists.h"
#include "product/markup/DocumentData.h"
#include "product/settings/UserSettings.h"
#include "product/settings/panels/DovscaleSettings.h"

#include <algorithm>
#include <unordered_set>

namespace kel::dv {

namespace {

using Scales = DovscaleSettings::Scales;

/// The custom scales, then those of the layers.
plugin::Entries otherScaleEntries() {
    plugin::Entries entries;
    std::unordered_set<std::string> hashes;
    // The first scale with a hash wins, so a layer that uses a custom scale adds no second entry
    // for it.
    const auto add = [&](const Scale& scale) {
        if (const std::string hash = scale.hash(); hashes.insert(hash).second)
            entries.push_back(std::make_unique<plugin::EntryDataObj<Scale>>(hash, scale.nameAndDescription(),
                                                                            std::make_unique<Scale>(scale)));
    };
    for (const auto& scale : userSettings().scale->customScales()) add(*scale);
    if (DocumentData* data = DocumentData::instance())
        for (const LayerData* layer : data->drawingLayers()) add(*layer->scale());
    return entries;
}

Scales::iterator find(Scales& scales, const std::string& hash) {
    return std::ranges::find_if(scales, [&](const auto& scale) { return scale->hash() == hash; });
}

}  // namespace

bool ScaleList::update(const std::string& wantedFor) {
    plugin::Entries others = otherScaleEntries();
    // The source string is built from all that could change the entries. It has to be complete
    // before the callback runs, since that moves entries out of the gathered ones.
    std::string source = notation() + wantedFor;
    // Scales that read the same may differ beyond their last decimal.
    for (const auto& entry : others)
        source += " " + entry->entryID() + static_cast<plugin::EntryData<Scale*>&>(*entry).userData()->serialize();
    return widget_.list(source, [&others] {
        plugin::Entries entries = builtinScaleEntries();
        std::unordered_set<std::string> builtin;
        for (const auto& entry : entries) builtin.insert(entry->entryID());
        // Built-in scales take precedence, so a layer drawn at one of them adds nothing here.
        for (auto& entry : others)
            if (!builtin.contains(entry->entryID())) entries.push_back(std::move(entry));
        return entries;
    });
}

std::unique_ptr<Scale> ScaleList::chosen() const {
    const auto* entry = widget_.currentEntry<Scale*>();
    return entry ? std::make_unique<Scale>(*entry->userData()) : nullptr;
}

bool ScaleList::builtinIsChosen() const {
    // This holds because update() puts the built-in entries first. No choice gives a negative
    // index, which counts as not built in.
    const int index = widget_.currentIndex();
    return index >= 0 && index <= static_cast<int>(Scale::BuiltinScaleType::last);
}

void ScaleList::choose(const Scale& scale) { widget_.setCurrentID(scale.hash()); }

std::unique_ptr<Scale> findCustomScale(const std::string& hash) {
    Scales scales = userSettings().scale->customScales();
    const auto found = find(scales, hash);
    // The scale is moved out of a local list, so the settings keep theirs.
    return found == scales.end() ? nullptr : std::move(*found);
}

void addCustomScale(const Scale& scale) {
    Scales scales = userSettings().scale->customScales();
    scales.push_back(std::make_unique<Scale>(scale));
    userSettings().scale->setCustomScales(scales);
}

void replaceCustomScale(const std::string& hash, const Scale* replacement) {
    Scales scales = userSettings().scale->customScales();
    const auto found = find(scales, hash);
    // Without a match the settings are not written at all.
    if (found == scales.end()) return;
    if (replacement)
        (*found)->set(*replacement);
    else
        scales.erase(found);
    userSettings().scale->setCustomScales(scales);
}

}  // namespace kel::dv
