#pragma once

#include "platform/interface/suites/Art.h"

#include <cstdint>
#include <optional>
#include <unordered_map>
#include <utility>
#include <vector>

namespace kel::dv {

// These deal in handles, since wrappers of a whole document cost too much.
using ArtHandles = std::vector<AIArtHandle>;

/// Lists the document's art from front to back. Returns nothing when the host refuses.
std::optional<ArtHandles> allArt();
/// Appends all that lies in the art, front to back.
void collectMembers(const AIArtHandle& art, ArtHandles& members);
/// Returns false for the groups of layers, whose records are not those of art.
bool hasRecords(const AIArtHandle& art);

/// What art inherits from the groups around it.
struct Standing {
    AILayerHandle layer = nullptr;
    /// Whether it is locked or hidden, by itself or by what encloses it.
    std::int32_t flags = 0;
    /// A hash of the compound path that it is a member of, with all points; 0 without one.
    std::uint64_t compound = 0;
    bool operator==(const Standing&) const = default;
};

/// Asks the host only once for each enclosing group, so it serves for one look at the document.
class Standings {
public:
    Standing of(const AIArtHandle& art);

private:
    std::unordered_map<AIArtHandle, Standing> groups_;
};

/// What a look has found. Each value says more than the one before it.
enum class Finding { same, changed, gone };

/// Linked art as it was at the last look.
struct Snapshot {
    AIArtHandle art;
    AIRealRect box = {};
    /// A hash of its standing and, for measured art, of all its points.
    std::uint64_t fingerprint = 0;
    /// The fingerprint of the compound path that the art is a member of.
    std::uint64_t compound = 0;
    /// These are the identifiers under which the maps have the art.
    std::optional<long long> sourceID = {}, markupID = {};

    bool isLinked() const { return sourceID || markupID; }
    /// This takes one call of the host, which is all that every edit can afford for all linked art.
    bool hasSameBox() const;
    /// Compares all that it keeps, and is up to date afterwards.
    Finding retake(Standings& standings);
};

/// The snapshots of a document, by their art. Every edit looks through all of them, so they lie in one row. New ones
/// wait beside it until the next look, or until they are many: handles are addresses in a real host, and each new one
/// would push others aside.
class Snapshots {
public:
    /// Returns null for art that is not linked.
    Snapshot* find(const AIArtHandle& art);
    /// Creates the snapshot if it is missing.
    Snapshot& operator[](const AIArtHandle& art);
    /// Returns the snapshots of the art that is still linked.
    std::vector<Snapshot>& linked();

private:
    /// Null for art without a snapshot.
    Snapshot* lookUp(const AIArtHandle& art);
    void mergeAdded();

    /// Both are sorted by handle.
    std::vector<Snapshot> known_, added_;
};

/// A hash of all art of the document but markup, whose snapshots tell enough. It tells whether anybody has edited the
/// drawing.
std::uint64_t fingerprintOfDrawing(Snapshots& linked);

/// Art with its layers, from front to back.
using SelectionOnLayers = std::vector<std::pair<AIArtHandle, AILayerHandle>>;
/// Lists the selected art, but not the groups of layers.
SelectionOnLayers selectionOnLayers();

/// The selected art, with the groups around it, as it was at one time.
class SelectionSnapshot {
public:
    static SelectionSnapshot take();

    /// Returns the art from front to back, and then all members of the compound paths that are selected in part.
    const ArtHandles& art() const { return art_; }
    /// Adds the members of selected groups that are locked or hidden, and therefore not selected.
    ArtHandles withAllMembers() const;
    /// Whether the same art is selected, and has the same boxes.
    bool sameAs(const SelectionSnapshot& other) const;
    /// Whether one of its groups has been locked, hidden or put on another layer since. That takes along the members
    /// that are not selected.
    bool groupChanged() const;

private:
    ArtHandles art_;
    /// Groups have no box here, since theirs would also tell of art that is not selected.
    std::vector<AIRealRect> boxes_;
    std::vector<std::pair<AIArtHandle, Standing>> groups_;
};

}  // namespace kel::dv
