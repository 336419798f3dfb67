#pragma once

#include "platform/program/bindings/HostValues.h"
#include "platform/program/bindings/Options.h"

namespace platform::program {

/// Points as `[x, y]` or `{x, y, in: [x, y], out: [x, y], corner}`.
std::vector<AIPathSegment> segmentsOf(const List& points);
void setPoints(host::Art&, std::vector<AIPathSegment>);

/// By the name that scripts have for it; kAnyArt for an unknown one.
AIArtType typeNamed(std::string_view);

/// Changes the members given of the item's style.
void restyle(host::Art&, const Members&);

/// Topmost first.
std::vector<host::Art*> children(host::Art&);

/// Gives the name as the layers list shows it, with a number behind it when it is in use.
void rename(host::Art&, const std::string& name);

/// For new art: on top of the current layer, unless `layer` or `parent` is given.
host::Place placeOf(host::Document&, Options&);

/// New art with its place, name and style. To be called when all other options are taken: a wrong one makes nothing.
host::Art& newItem(host::Document&, AIArtType, Options&);

/// `document.make`: everything that is neither a path nor a text.
Value makeItem(host::Document&, const std::string& kind, std::optional<Members> options);

}  // namespace platform::program
