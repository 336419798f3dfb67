#pragma once

// The host's suites between art and text engine.

#include "platform/interface/suites/Art.h"
#include "platform/interface/text/EngineSuites.h"

struct AITextFrameSuite {
    static constexpr SuiteId id{"AI Text Frame Suite", {1002, 1003, 1004, 1004}};
    Operation<AIPaintOrder, AIArtHandle /*reference*/, std::int32_t /*orientation, 0*/, const AIRealPoint* /*anchor*/,
              AIArtHandle*>
        newPointText;
    /// Hands out a new reference to a range over the whole frame.
    Operation<AIArtHandle, ATE::_TextRange**> textRange;
    /// Hands out a new reference. It fails for art that is not text.
    Operation<AIArtHandle, ATE::_TextFrame**> engineFrame;
    Operation<ATE::_TextFrame*, AIArtHandle*> artOfEngineFrame;
};

struct AIATEPaintSuite {
    static constexpr SuiteId id{"AIATE Paint Suite", {1001, 1002, 1003, 1003}};
    Operation<ATE::_ApplicationPaint*, AIColor*> toColour;
    // Each hands out a new reference.
    Operation<const AIColor*, ATE::_ApplicationPaint**> fromColour;
    Operation<const AIDashStyle*, ATE::_ArrayReal**> dashArray;
};
