#pragma once

#include "framework/plugin/registrations/Registration.h"

namespace kel::plugin {

/// Draws over the document view whenever the host redraws it.
class Annotator : public Registration<AIAnnotatorHandle, host::annotator> {
public:
    explicit Annotator(const std::string& name, std::unique_ptr<utils::Callback> callback = nullptr);
    ~Annotator() { deactivate(); }

    AIAnnotatorHandle annotatorHandle() const { return handle(); }
    int options() const;
    Error setOptions(int options) const { return host::annotator()->setOptions(handle_, options); }
};

}  // namespace kel::plugin
