#pragma once

#include "platform/host/document/Values.h"

#include <memory>

namespace platform::host {

class Art;

/// What a text frame shows. The text engine has the one implementation; its changes go into the journal of the art's
/// document, and each of them calls Art::changing(aspect::art) before.
class TextContent {
public:
    virtual ~TextContent() = default;

    /// What the text covers when it is laid out at (0, 0) and mapped by the matrix; an empty text its anchor alone.
    virtual AIRealRect bounds(const AIRealMatrix& toPage, bool strokes) const = 0;
    /// The art came into its document or left it, undo and redo included.
    virtual void setAlive(bool) = 0;
    virtual bool hasFill() const = 0;
    virtual bool hasStroke() const = 0;
    virtual void scaleStrokes(double factor) = 0;
    /// Copies the text for a copy of the art.
    virtual std::unique_ptr<TextContent> copyFor(Art& copy) const = 0;
};

}  // namespace platform::host
