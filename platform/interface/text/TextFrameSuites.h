#pragma once

// The host's suites between art and text engine.

#include "platform/interface/suites/Art.h"
#include "platform/interface/text/EngineSuites.h"

struct AITextFrameSuite {
    static constexpr SuiteId id{"AI Text Frame Suite", {1002, 1003, 1004, 1004}};
    Operation<AIPaintOrder, AIArtHandle /*reference*/, std::int32_t /*orientation, 0*/, const AIRealPoint* /*anchor*/,
              AIArtHandle*>
        newPointText;
    /// Over the whole frame; a new reference.
    Operation<AIArtHandle, ATE::_TextRange**> textRange;
    /// A new reference; an error for all art but text.
    Operation<AIArtHandle, ATE::_TextFrame**> engineFrame;
    Operation<ATE::_TextFrame*, AIArtHandle*> artOfEngineFrame;
};

struct AIATEPaintSuite {
    static constexpr SuiteId id{"AIATE Paint Suite", {1001, 1002, 1003, 1003}};
    Operation<ATE::_ApplicationPaint*, AIColor*> toColour;
    // A new reference each.
    Operation<const AIColor*, ATE::_ApplicationPaint**> fromColour;
    Operation<const AIDashStyle*, ATE::_ArrayReal**> dashArray;
};
