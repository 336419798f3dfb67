#pragma once

#include "product/events/Event.h"

namespace kel::dv {

struct Readout;

/// The two families of markup, each with its own style and panel.
enum class MarkupFamily { dimension, label };

/// All that the lower floors announce.
namespace events {

/// Settings, the document or its selection may be others than the panels show.
inline Event<> panelsOutdated;
/// Another document is current, and its data is up to date.
inline Event<> documentChanged;
/// The selection or some art has changed, and the markup has followed as far as it could. The panels are then outdated
/// too.
inline Event<> selectionChanged;

// Tools
inline Event<> toolSelected, toolDeselected;
/// A key makes the host use another tool for a while.
inline Event<> toolSuspended;
/// A tool publishes its measurements of the cursor or of its preview.
inline Event<const Readout&> readout;
/// The user has double-clicked a tool whose options are a style.
inline Event<MarkupFamily> stylePanelWanted;
/// The argument is false while the current tool cannot draw a leader with a shoulder, and true again afterwards.
inline Event<bool> shoulderLeaderAllowed;
/// The user has double-clicked a tool for walls, doors or windows.
inline Event<> wallsPanelWanted;
/// The user has dragged along something whose real size is to set a scale. The length is in points on the page.
inline Event<double> scaleMeasured;

// These enclose a redraw of live markup, which may make another layer current.
inline Event<> redrawBegins;
inline Event<bool /*changed*/> redrawEnded;

}  // namespace events

}  // namespace kel::dv
