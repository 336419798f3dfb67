#pragma once

#include "foundation/json/Node.h"

#include <string>
#include <vector>

// Looking at stored records as trees, whatever their class.

/// Names and values of an object's members. Objects are {}.
std::string listed(const kel::json::Node& object, bool rot13Names);
/// Gives every switch, number and text below the node another value, but for versions and colours.
void alterAll(kel::json::Node& node);
/// The paths of what is not the same below two nodes, but for the versions of layouts and of nested records.
std::vector<std::string> differences(const kel::json::Node& a, const kel::json::Node& b);
