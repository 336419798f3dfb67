/*
 * Checks how the plugin acquires and releases the host's suites, using the symbol suite as the
 * example. Holders of one suite share a global pointer and a count, and the host's log shows how
 * often it was really asked. Further tests withhold suites, ask for another version and start an
 * older host, where calls must come back with an error.
 */
#include "framework/host/suites/TextSuites.h"
#include "tests/support/HostTest.h"

namespace kel::plugin {

struct SuitesTest : HostTest {
    /// How often the host was asked for the symbol suite, and got it back.
    int logged(const std::string& action) const {
        return static_cast<int>(std::ranges::count_if(
            host.log, [&](const auto& entry) { return entry.action == action && entry.suite == "AI Symbol Suite"; }));
    }
};

using SymbolSuite = __Suite<AISymbolSuite>;

IN_HOST(SuitesTest, AreAcquiredOnceForAllHolders) {
    SymbolSuite first("AI Symbol Suite", 1007, &__kelplugin_sAISymbol);
    // Nothing has been acquired yet, so there is nothing to give back.
    EXPECT_FALSE(first.release());
    ASSERT_TRUE(first.acquire());
    {
        SymbolSuite second("AI Symbol Suite", 1007, &__kelplugin_sAISymbol);
        const SymbolSuite idle("AI Symbol Suite", 1007, &__kelplugin_sAISymbol);
        EXPECT_TRUE(second.sameAs(&first));
        // Acquiring twice through one holder counts once, so the total is 2: first and second. The
        // idle holder adds nothing, and its end must not take anything away either.
        EXPECT_TRUE(second.acquire() && second.acquire());
        EXPECT_EQ(first.refCount(), 2);
    }
    EXPECT_EQ(first.refCount(), 1);
    EXPECT_TRUE(__kelplugin_sAISymbol);
    // The last holder gives the suite back to the host, which also clears the shared pointer.
    EXPECT_TRUE(first.release());
    EXPECT_FALSE(__kelplugin_sAISymbol);
    EXPECT_EQ(logged("acquire"), 1);
    EXPECT_EQ(logged("release"), 1);
}

IN_HOST(SuitesTest, OfAnotherVersionAreRefused) {
    SymbolSuite old("AI Symbol Suite", 1006, &__kelplugin_sAISymbol);
    EXPECT_FALSE(old.acquire());
    EXPECT_FALSE(__kelplugin_sAISymbol);
    EXPECT_EQ(old.refCount(), 0);
}

IN_HOST(SuitesTest, ThatAreWithheldRefuseEveryCallUntilOffered) {
    // Drops what is already held, so that the next call has to ask the host again. It is refused
    // twice, and the third call succeeds without any further step.
    Suite::releaseAll();
    EXPECT_FALSE(__kelplugin_sAITool);
    host.withhold("AI Symbol Suite", 2);
    // 7 shows whether a refused call wrote to its result; the successful one replaces it with 0.
    std::int32_t count = 7;
    EXPECT_EQ(host::symbol()->count(&count, true), error::notOffered);
    EXPECT_EQ(host::symbol()->count(&count, true), error::notOffered);
    EXPECT_EQ(count, 7);
    EXPECT_EQ(host::symbol()->count(&count, true), error::none);
    EXPECT_EQ(count, 0);
}

IN_HOST(SuitesTest, OfTheTextEngineComeTogether) {
    const std::size_t before = host.suitesHeld().size();
    acquireTextEngine();
    EXPECT_EQ(host.suitesHeld().size(), before + 87);
    EXPECT_TRUE(__kelplugin_sTextRange && __kelplugin_sArrayKashidaWidth);
    AIArtHandle art = nullptr;
    // Any other error will do: it shows that the call got as far as the suite.
    EXPECT_NE(host::textFrame()->artOfEngineFrame(nullptr, &art), error::notOffered);
}

struct OldHostSuitesTest : HostTest {
    OldHostSuitesTest() : HostTest(15) {}
};

IN_HOST(OldHostSuitesTest, AreThoseOfItsVersion) {
    AIBoolean dark = true;
    EXPECT_EQ(host::uiTheme()->dark(&dark), error::notOffered);
    // The null pointer is refused as an argument, so this suite was found, unlike the theme suite
    // above.
    EXPECT_EQ(host::tool()->selectedTool(nullptr), error::badArgument);
    EXPECT_TRUE(__kelplugin_sAITool);
    acquireTextEngine();
    EXPECT_TRUE(__kelplugin_sTextRange);
    // The older host lacks this suite, and the text engine still comes up with those it does have.
    EXPECT_FALSE(__kelplugin_sArrayKashidaWidth);
}

}  // namespace kel::plugin
