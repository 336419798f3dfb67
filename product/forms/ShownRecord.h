#pragma once

#include "foundation/containers/Finally.h"
#include "product/forms/Form.h"

namespace kel::dv {

/// Binds the rows of a form to the members of a record, and lets them show another record temporarily: that of a
/// preset, or what the styles of a selection have in common. Edits always go to the bound record.
template <class Record>
class ShownRecord {
public:
    using Mask = typename Record::Mask;

    explicit ShownRecord(Record& current) : current_(current), shown_(&current) {}
    ShownRecord(const ShownRecord&) = delete;
    ShownRecord& operator=(const ShownRecord&) = delete;

    template <class Member>
    Bound<typename Member::Value> bind(Member member) {
        const auto get = [this]() -> std::optional<typename Member::Value> {
            if constexpr (requires { Member::flag(*marked_); }) {
                if (marked_ && !Member::flag(*marked_)) return std::nullopt;
            }
            return Member::get(*shown_);
        };
        return {get, bound(current_, member).set};
    }

    /// Members that the mask does not mark are shown as mixed. A null mask marks all.
    void show(Form& form, const Record& other, const Mask* marked) {
        shown_ = &other;
        marked_ = marked;
        const utils::Finally backToCurrent([this] {
            shown_ = &current_;
            marked_ = nullptr;
        });
        form.refresh();
    }

private:
    Record& current_;
    const Record* shown_;
    const Mask* marked_ = nullptr;
};

}  // namespace kel::dv
