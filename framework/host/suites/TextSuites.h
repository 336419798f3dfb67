#pragma once

#include "framework/host/suites/HostSuites.h"
#include "platform/interface/text/TextFrameSuites.h"

KEL_DECLARE_SUITE(AITextFrame, textFrame)
KEL_DECLARE_SUITE(AIATEPaint, atePaint)

namespace kel::plugin {

/// Acquires every suite of the text engine that is not held yet. The engine's classes in `ATE` do not do so themselves:
/// without their suite they raise an exception.
void acquireTextEngine();

}  // namespace kel::plugin
