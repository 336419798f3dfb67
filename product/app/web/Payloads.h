#pragma once

// What the web service is told. Each adds its members to a JSON object, and is false for any other node.

#include <string>

namespace kel::json {
class Node;
}

namespace kel::dv {

bool __initBasicVersionData(json::Node*, bool withHost, bool withProduct);
/// False without an identifier.
bool __initMetricsStartupData(json::Node*, const std::string& installationID);
bool __initUpdateCheckData(json::Node*);

}  // namespace kel::dv
