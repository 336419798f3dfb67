#pragma once

#include "platform/host/document/Record.h"

#include <string>

namespace platform::host {

class Art;
class Reference;

/// Names one art of its document, through moving, undo, redo, saving and reopening.
class Identifier final : public Lent, public Handled<Identifier, AIUID> {
public:
    std::uint32_t number() const { return number_; }
    /// Art that was never named is called "XMLID_<number>_".
    std::u16string name() const;
    bool isNamed() const { return !name_.empty(); }
    /// Returns null while the art is deleted.
    Art* art() const;
    /// Returns the same reference for as long as somebody holds it.
    Ref<Reference> reference();

    const char* kind() const override { return "identifier"; }
    Home* home() const override { return home_.get(); }

private:
    friend class Art;
    friend class Reference;
    Identifier(Home&, Art&, std::uint32_t number);
    ~Identifier() override;

    Ref<Home> home_;
    const std::uint32_t number_;
    std::u16string name_;
    Art* art_;
    Reference* reference_ = nullptr;
};

/// What dictionaries keep to name art; survives it.
class Reference final : public Record, public Handled<Reference, AIUIDREF> {
public:
    explicit Reference(Identifier& identifier) : identifier_(&identifier) { identifier.reference_ = this; }
    ~Reference() override { identifier_->reference_ = nullptr; }
    Identifier& identifier() const { return *identifier_; }

    const char* kind() const override { return "reference"; }
    Home* home() const override { return identifier_->home(); }

private:
    Ref<Identifier> identifier_;
};

}  // namespace platform::host
