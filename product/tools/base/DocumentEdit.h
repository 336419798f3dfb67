#pragma once

#include "framework/art/Art.h"
#include "framework/art/paths/PathSegPoint.h"
#include "framework/host/HostWatch.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace kel::dv {

class Measurements;

/// What becomes of a piece of art when its edit is committed.
struct Treatment {
    /// The art is named after the tool.
    bool named = true;
    bool selected = true;
    /// The read-out of a preview measures the art.
    bool inReadout = true;
};

/// One change of the document that happens wholly or not at all. Tools and panels tell it what they add, change and
/// remove, and never ask whether the host has failed: the edit is taken back unless it is committed, and the commit
/// takes it back if any host call has failed since the edit began.
///
///     DocumentEdit edit;
///     edit.add(plugin::draw::line(from, to, &edit.newArtGroup()));
///     edit.reshape(path, longerPoints);
///     edit.commit();
///
/// What is drawn inside added art needs no mention of its own. The wrappers that the edit answers live as long as it.
class DocumentEdit {
public:
    using Art = plugin::Art;
    using Step = std::function<void()>;

    struct Options {
        /// A preview is not named, selected, recorded or linked. The host takes it back at the next mouse message.
        bool preview = false;
        bool selects = true;
    };

    static constexpr Treatment ofChangedArt{.named = false}, unnoticed{false, false, false};

    DocumentEdit();
    explicit DocumentEdit(const Options&);
    ~DocumentEdit();
    DocumentEdit(const DocumentEdit&) = delete;
    DocumentEdit& operator=(const DocumentEdit&) = delete;

    bool isPreview() const { return options_.preview; }

    // Adding

    /// Takes note of art that was just made. Null counts as art that could not be made.
    Art& add(std::unique_ptr<Art>, const Treatment& = {});
    /// Where plain art goes: a new group on top of the current layer, or the layer itself, as the user prefers.
    Art& newArtGroup();
    /// The name for the art that is added from now on. It starts as the title of the tool.
    void nameNewArt(std::string name) { name_ = std::move(name); }

    // Changing

    /// Announces that the points, the closing or the style of a path are about to change through the answered wrapper.
    /// Markup that measures the path keeps to its segments, in whichever path of this edit they end up.
    Art& change(const Art& path, const Treatment& = ofChangedArt);
    Art& reshape(const Art& path, const std::vector<plugin::PathSegPoint>&, bool closed,
                 const Treatment& = ofChangedArt);
    /// The art stays as it is, and is selected like what the tool draws.
    void select(const Art& art) { enter(art.clone(), ofChangedArt, false); }
    /// Use this for a change that moves segments, so that they cannot be recognised by their places. It takes the new
    /// index of each old segment of the path, or -1 for one that is gone.
    void segmentsBecome(const Art& path, std::vector<int> newIndices);
    /// The matrix must have an inverse. The members of a group are transformed too.
    void transform(const Art&, const plugin::TransformMatrix&);

    /// The art disappears at once, and is deleted at the commit.
    void remove(const Art&);

    // Anything else, such as records and settings of the document

    /// The step undoes a change that the caller makes itself. Later changes are undone first.
    void onTakeBack(Step step) { takeBack_.push_back(std::move(step)); }
    /// The step finishes new art, and may still fail the edit. A preview leaves it out.
    void beforeCommit(Step step) { beforeCommit_.push_back(std::move(step)); }
    /// The step runs once the edit stands, and a second time if the host fails at it. A preview leaves it out.
    void afterCommit(Step step) { afterCommit_.push_back(std::move(step)); }
    /// The edit cannot be completed, so its commit will take it back.
    void abandon() { abandoned_ = true; }

    // The rest is for the code that began the edit.

    /// Returns false when the edit was taken back.
    bool commit();
    void takeBack();
    bool hostFailed() const { return watch_.failed(); }
    std::vector<Art*> artInReadout() const;
    std::vector<AIArtHandle> addedArt() const;

private:
    struct Entry {
        std::unique_ptr<Art> art;
        Treatment treatment;
        bool added;
        std::string name;
    };

    Art& enter(std::unique_ptr<Art>, const Treatment&, bool added);
    bool sound() const { return !abandoned_ && !watch_.failed(); }
    void finishArt();
    void moveMeasurements();

    const Options options_;
    const plugin::HostWatch watch_;
    bool abandoned_ = false;
    std::string name_;
    std::vector<Entry> entries_;
    std::vector<AIArtHandle> removed_;
    std::vector<Step> takeBack_, beforeCommit_, afterCommit_;
    /// This is made when the first path changes.
    std::unique_ptr<Measurements> measurements_;
};

}  // namespace kel::dv
