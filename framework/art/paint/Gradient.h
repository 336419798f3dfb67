#pragma once

#include "framework/art/paint/ArtColor.h"

#include <memory>
#include <string>

namespace kel::plugin {

/// A gradient of the host. Once it is gone everything answers 0, false or empty.
class Gradient {
public:
    enum Type : int { unknown = 0, linear = 10, radial = 20 };

    /// Positions are fractions of the length from 0 to 1, whereas the host counts percent.
    struct Stop {
        /// The midpoint is where the colour is half-way to that of the next stop.
        double midpoint = 0;
        double position = 0;
        ArtColor color;
        double opacity = 1;

        Stop() = default;
        Stop(double midpoint, double position, const ArtColor& color, double opacity);
    };

    /// Creates a new gradient, which is invalid when the host refuses.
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
    /// Inserts a stop, also after the last one. The host chooses its values, which `made` receives.
    bool insertStopAtIndex(short index, Stop& made);
    bool removeStopAtIndex(short index, Stop& removed);
    bool colorAtPosition(double position, ArtColor& color) const;

private:
    bool hasStop(short index) const { return index >= 0 && index < stopCount(); }
    /// Calls any operation of the host that returns a stop.
    bool read(Operation<AIGradientHandle, std::int32_t, AIGradientStop*> AIGradientSuite::*operation, short index,
              Stop& stop) const;

    bool valid_ = true;
    AIGradientHandle gradient_ = nullptr;
};

}  // namespace kel::plugin
