#pragma once

#include "framework/persistence/records/Nested.h"

namespace kel::dv {

/// The font in a style. Its face and its size are marked one by one.
class StyleFont : public plugin::Held<plugin::PersistentFont> {
public:
    StyleFont(plugin::Record& record, const plugin::MemberName& name) : Held(record, name) {}

private:
    void copy(const StoredMember& source) override;
    void copyMarked(const StoredMember& source, const plugin::ChangeMask& marked) override;
    void keepCommon(const StoredMember& other, plugin::ChangeMask& common) const override;
    void markAll(plugin::ChangeMask& mask) const override;
    bool equals(const StoredMember& other) const override;
};

}  // namespace kel::dv
