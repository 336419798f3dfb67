#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace kel::plugin {

/// An entry of a popup menu, combo box or list: an identifier that no language changes, and the text that is shown.
class BaseEntryData {
public:
    BaseEntryData(std::string entryID, std::string value, bool enabled)
        : entryID_(std::move(entryID)), value_(std::move(value)), enabled_(enabled) {}
    virtual ~BaseEntryData() = default;

    const std::string& entryID() const { return entryID_; }
    void setEntryID(const std::string& entryID) { entryID_ = entryID; }
    const std::string& value() const { return value_; }
    void setValue(const std::string& value) { value_ = value; }
    bool enabled() const { return enabled_; }
    void setEnabled(bool enabled) { enabled_ = enabled; }
    /// Popup and flyout menus show a separator as a line.
    bool isSeparator() const { return value_ == "-"; }

    virtual std::unique_ptr<BaseEntryData> clone() const = 0;

protected:
    BaseEntryData(const BaseEntryData&) = default;

private:
    std::string entryID_;
    std::string value_;
    bool enabled_;
};

/// A slot may be empty; it counts as a position all the same.
using Entries = std::vector<std::unique_ptr<BaseEntryData>>;

}  // namespace kel::plugin
