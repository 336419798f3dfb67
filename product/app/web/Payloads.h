#pragma once

// These build what is sent to the web service. Each adds its members to a JSON object, and returns false for any other
// node.

#include <string>

namespace kel::json {
class Node;
}

namespace kel::dv {

bool __initBasicVersionData(json::Node*, bool withHost, bool withProduct);
/// Returns false without an identifier.
bool __initMetricsStartupData(json::Node*, const std::string& installationID);
bool __initUpdateCheckData(json::Node*);

}  // namespace kel::dv
