#pragma once

// What the dialog manager lends to a procedure for the length of one call.

#include "platform/host/document/HandleTable.h"
#include "platform/interface/suites/DialogManager.h"
#include "platform/interface/system/Views.h"

#include <string_view>

namespace platform::host {

struct AdmNotifier : Handled<AdmNotifier, ADMNotifierRef> {
    explicit AdmNotifier(const char* type) : type(type) {}
    std::string_view type;
};

struct AdmTracker : Handled<AdmTracker, ADMTrackerRef> {
    AdmTracker(ADMAction action, CGPoint point, KeyEvent key) : action(action), point(point), key(std::move(key)) {}
    ADMAction action;
    CGPoint point;
    /// For a mouse event, only the flags of `key` are set.
    KeyEvent key;
};

struct AdmDrawer : Handled<AdmDrawer, ADMDrawerRef> {
    explicit AdmDrawer(DisplayList& list) : list(list) {}
    DisplayList& list;
};

}  // namespace platform::host
