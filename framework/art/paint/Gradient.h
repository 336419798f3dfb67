#pragma once

#include "framework/art/paint/ArtColor.h"

#include <memory>
#include <string>

namespace kel::plugin {

/// A gradient of the host. Once it is gone everything answers 0, false or empty.
class Gradient {
public:
    enum Type : int { unknown = 0, linear = 10, radial = 20 };

    /// Places are fractions of the length, where the host counts percent. Everything is kept within 0 and 1.
    struct Stop {
        /// Half-way to the next stop in colour.
        double midpoint = 0;
        double position = 0;
        ArtColor color;
        double opacity = 1;

        Stop() = default;
        Stop(double midpoint, double position, const ArtColor& color, double opacity);
    };

    /// Makes a new one. Invalid when the host refuses.
    Gradient();
    explicit Gradient(const AIGradientHandle& gradient) : gradient_(gradient) {}
    static std::unique_ptr<Gradient> create() { return std::make_unique<Gradient>(); }

    const AIGradientHandle& gradientHandle() const { return gradient_; }
    std::unique_ptr<Gradient> clone() const { return std::make_unique<Gradient>(*this); }
    /// Asks the host whether the gradient still exists.
    bool valid();
    /// Deletes the gradient from the document.
    bool dispose();

    Type gradientType() const;
    void setGradientType(Type type);
    std::string name() const;
    void setName(const std::string& name);

    short stopCount() const;
    bool stopAtIndex(short index, Stop& stop) const;
    bool setStopAtIndex(short index, const Stop& stop);
    /// The host makes the stop, which may also come after the last one, and tells what it made.
    bool insertStopAtIndex(short index, Stop& made);
    bool removeStopAtIndex(short index, Stop& removed);
    bool colorAtPosition(double position, ArtColor& color) const;

private:
    bool hasStop(short index) const { return index >= 0 && index < stopCount(); }
    /// Every operation that hands out a stop.
    bool read(Operation<AIGradientHandle, std::int32_t, AIGradientStop*> AIGradientSuite::*operation, short index,
              Stop& stop) const;

    bool valid_ = true;
    AIGradientHandle gradient_ = nullptr;
};

}  // namespace kel::plugin
