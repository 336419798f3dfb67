#include "framework/plugin/messages/DocumentlessNotifications.h"

#include "framework/host/HostBuild.h"

#include <algorithm>

namespace kel::plugin {

namespace {

constexpr std::string_view always[] = {"AI Application Activated Notifier",
                                       "AI Application Deactivated Notifier",
                                       "AI Art Symbol List Changed Notifier",
                                       "AI All Plug-ins Started Notifier",
                                       "AI Art Custom Color Changed Notifier",
                                       "AI Edit Transparency Notifier",
                                       "AI Art Symbol Set Changed Notifier",
                                       "AI Art Symbol Set Detailed Change Notifier",
                                       "AI Begin Import CompFont Notifier",
                                       "AI Begin Import Styles Notifier",
                                       "AI Color Calibration Changed Notifier",
                                       "AI Document Closed Notifier",
                                       "AI End Import CompFont Notifier",
                                       "AI End Import Styles Notifier",
                                       "AI Font List Changed Notifier",
                                       "AI Launch Project Bridge Notifier",
                                       "AI Menu Changed Notifier",
                                       "AI Metadata Sync Notifier",
                                       "AI Named Style List Changed Notifier",
                                       "AI Paint Style Fill Stroke Changed Notifier",
                                       "AI Paint Style Gradient Stop Changed Notifier",
                                       "AI All Plug-ins Stopping Notifier",
                                       "AI Preference Changed Notifier",
                                       "AI Swatch Library Changed Notifier",
                                       "AI Tool Selected Notifier",
                                       "AI Tool Deselected Notifier",
                                       "AI Tool Clear State Notifier",
                                       "AI Tool Title Changed Notifier",
                                       "AI Tool Tooltip Changed Notifier",
                                       "AI Tool Changed Notifier",
                                       "AI User Tool Changed Notifier"};

constexpr std::string_view withThemes[] = {"AI Current Language Changed Notifier", "AI UI Brightness Changed Notifier"};

constexpr std::string_view withoutThemes[] = {"AI Command Notifier: Before Plugin", "AI Command Notifier: After Plugin",
                                              "AI Command Notifier: Before Unknown",
                                              "AI Command Notifier: After Unknown", "AI Tool Icon Changed Notifier"};

}  // namespace

bool isToldWithoutDocument(std::string_view type) {
    const auto lists = [type](const auto& types) { return std::ranges::count(types, type) > 0; };
    return lists(always) || (hostBuild().hasThemes() ? lists(withThemes) : lists(withoutThemes));
}

}  // namespace kel::plugin
