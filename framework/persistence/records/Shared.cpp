/*
 * Lets many members hold one nested record between them. The node of each member yields a shared
 * text, the text is parsed into a read-only record, and members with the same text, reader and
 * name rotation get that same record. A change never touches it: the text is parsed afresh, the
 * private record is altered, and its new text goes into the node. Results of changes and
 * assignments are remembered by the text they started from, so that equal members end up with one
 * text again.
 */
#include "framework/persistence/records/Shared.h"

#include "foundation/json/JsonReader.h"
#include "framework/host/HostWatch.h"

#include <algorithm>
#include <deque>
#include <tuple>

namespace kel::plugin {

using json::SharedText;

/// A shared text as a record of one class. It exists once, while a member holds it.
struct SharedMember::Reading {
    using Key = std::tuple<const SharedText*, std::uintptr_t, bool>;
    // Weak pointers, so that the map keeps no reading alive. Only the members that hold a reading
    // do.
    inline static std::map<Key, std::weak_ptr<const Reading>> all;

    // The body runs before the fields are destroyed, so the entry goes while the text still lives
    // and its address cannot yet belong to another text.
    ~Reading() { all.erase(key); }

    Key key;
    Ref<SharedText> text;
    std::unique_ptr<const Record> value;
};

SharedMember::SharedMember(Record& record, const MemberName& name, Read read)
    : StoredMember(record, true), read_(read), node_(findObject(name)) {
    // With no node to wrap, the reader makes a record in a new object, and the defaults of that
    // record become the stored value.
    if (!node_) node_ = add(name, read(nullptr, record.rot13Names())->dataNode());
    node_->share();
}

std::unique_ptr<Record> SharedMember::read(const Ref<SharedText>& text) const {
    return read_(json::parse(text->text()), record().rot13Names());
}

const Record& SharedMember::value() const {
    const Ref<SharedText>& text = node_->share();
    // Comparing addresses is enough, because the reading keeps its text alive.
    if (reading_ && reading_->text == text) return *reading_->value;

    const Reading::Key key{text.get(), reinterpret_cast<std::uintptr_t>(read_), record().rot13Names()};
    std::weak_ptr<const Reading>& known = Reading::all[key];
    // This may end the old reading, which erases its own entry. References to other entries of a
    // std::map stay valid, so `known` can still be assigned below.
    reading_ = known.lock();
    if (!reading_) known = reading_ = std::shared_ptr<const Reading>(new Reading{key, text, read(text)});
    return *reading_->value;
}

Ref<SharedText> SharedMember::changed(const std::function<void(Record&)>& apply) const {
    const std::unique_ptr<Record> own = read(node_->share());
    apply(*own);
    return own->dataNode()->share();
}

void SharedMember::store(Ref<SharedText> text) {
    written(node_, node_->setSharedText(std::move(text)));
    // Records replace one another, and their common reading must not end with the old one.
    value();
}

// The first member with a given text does the work and the others take its result: for 500 members
// with one text, the function runs once. The entry also holds the old text, so its address stays a
// valid key.
void SharedMember::change(const AnySharedChange& change) {
    const Ref<SharedText> before = node_->share();
    if (const auto done = change.done_.find(before.get()); done != change.done_.end()) return store(done->second.after);
    const HostWatch watch;
    store(changed(change.apply_));
    // After a host failure the result is stored but not remembered, so the next member with this
    // text runs the change again.
    if (!watch.failed()) change.done_[before.get()] = {before, node_->share()};
}

void SharedMember::assign(const Record& source) {
    // A drawing has few styles, and gives them to one new record after the other.
    struct Assignment {
        Read read;
        std::pair<bool, bool> rot13Names;
        Ref<json::Node> source;
        Ref<SharedText> before, after;
    };
    static std::deque<Assignment> recent;
    constexpr std::size_t remembered = 16;

    const Ref<SharedText> before = node_->share();
    const std::pair rot13Names(source.rot13Names(), record().rot13Names());
    const auto same = std::ranges::find_if(recent, [&](const Assignment& earlier) {
        // The old text counts as well as the source, since copyMembers leaves uncopied members
        // alone and one source can thus give different results. The costly comparison of values
        // comes last.
        return earlier.before == before && earlier.read == read_ && earlier.rot13Names == rot13Names &&
               earlier.source->hasSameValue(*source.dataNode());
    });
    if (same != recent.end()) return store(same->after);

    const HostWatch watch;
    store(changed([&](Record& own) { own.copyMembers(source); }));
    if (watch.failed()) return;
    // The source is cloned because later writes to it would alter what this entry is compared
    // with. New entries go in front, so the 17th pushes out the oldest.
    recent.push_front({read_, rot13Names, source.dataNode()->clone(), before, node_->share()});
    if (recent.size() > remembered) recent.pop_back();
}

void SharedMember::copy(const StoredMember& source) { assign(static_cast<const SharedMember&>(source).value()); }

bool SharedMember::equals(const StoredMember& other) const {
    return value().hasSameMembers(static_cast<const SharedMember&>(other).value());
}

}  // namespace kel::plugin
