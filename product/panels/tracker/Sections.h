#pragma once

#include "product/panels/tracker/AreaSection.h"
#include "product/panels/tracker/DovtrackerPanel.h"
#include "product/panels/tracker/MoveSection.h"
#include "product/panels/tracker/TransformSection.h"

namespace kel::dv {

/// The three sections below the read-out, from the top.
struct DovtrackerPanel::Sections {
    TransformSection transform;
    AreaSection area;
    MoveSection move;
};

}  // namespace kel::dv
