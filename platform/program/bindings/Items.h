#pragma once

#include "platform/program/bindings/HostValues.h"
#include "platform/program/bindings/Options.h"

namespace platform::program {

/// Points as `[x, y]` or `{x, y, in: [x, y], out: [x, y], corner}`.
std::vector<AIPathSegment> segmentsOf(const List& points);
void setPoints(host::Art&, std::vector<AIPathSegment>);

/// Finds the type by the name that scripts have for it. Returns kAnyArt for an unknown name.
AIArtType typeNamed(std::string_view);

/// Changes those members of the item's style that are given.
void restyle(host::Art&, const Members&);

/// The topmost child comes first.
std::vector<host::Art*> children(host::Art&);

/// Gives the name as the layers list shows it, with a number behind it when it is in use.
void rename(host::Art&, const std::string& name);

/// New art goes on top of the current layer, unless `layer` or `parent` is given.
host::Place placeOf(host::Document&, Options&);

/// Makes new art with its place, name and style. Call it when all other options are taken, so that a wrong one makes
/// nothing.
host::Art& newItem(host::Document&, AIArtType, Options&);

/// `document.make`: everything that is neither a path nor a text.
Value makeItem(host::Document&, const std::string& kind, std::optional<Members> options);

}  // namespace platform::program
