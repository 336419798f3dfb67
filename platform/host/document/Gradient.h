#pragma once

#include "platform/host/document/HandleTable.h"
#include "platform/host/document/Tracked.h"

#include <string>

namespace platform::host {

class Resources;

struct GradientValues {
    std::u16string name;
    AIGradientType type = kLinearGradient;
    std::vector<AIGradientStop> stops;
    bool operator==(const GradientValues&) const;
};

class Gradient final : public Subject, public Handled<Gradient, AIGradientHandle> {
public:
    Gradient(Resources& owner, GradientValues values) : owner_(owner), values_(std::move(values)) {}

    Resources& owner() const { return owner_; }
    /// A gradient cannot be found while it is not among the document's gradients.
    static Error find(AIGradientHandle, Gradient*&);

    const GradientValues& operator*() const { return *values_; }
    const GradientValues* operator->() const { return &*values_; }
    void set(GradientValues values) { values_.set(*this, aspect::resources, std::move(values)); }
    /// Interpolates between the two stops around the position. Their colours must be of one kind to be mixed.
    AIColor colourAt(double percent) const;

    Journal* journal() const override;
    void changing(Aspects) override;

private:
    Resources& owner_;
    Tracked<GradientValues> values_;
};

/// A custom colour never changes once it is made.
class CustomColour final : public Shared, public Handled<CustomColour, AICustomColorHandle> {
public:
    CustomColour(const AICustomColor& values, std::u16string name) : values(values), name(std::move(name)) {}
    const AICustomColor values;
    const std::u16string name;
};

}  // namespace platform::host
