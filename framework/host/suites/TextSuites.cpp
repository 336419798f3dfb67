#include "framework/host/suites/TextSuites.h"

#include "framework/host/suites/FirstUse.h"

namespace kel::plugin {

const AITextFrameSuite* host::acquireAITextFrame() { return firstUse(__kelplugin_sAITextFrame); }
const AIATEPaintSuite* host::acquireAIATEPaint() { return firstUse(__kelplugin_sAIATEPaint); }

// Version 0 stands for a suite that the host does not have.
#define KEL_ACQUIRE_ENGINE_SUITE(Kind, ...)                                                \
    if (!__kelplugin_s##Kind && ATE::Kind##Suite::id.versionFor(hostBuild().majorVersion)) \
        firstUse(__kelplugin_s##Kind);

void acquireTextEngine() { ATE_SUITES(KEL_ACQUIRE_ENGINE_SUITE) }

}  // namespace kel::plugin
