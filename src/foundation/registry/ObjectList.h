#pragma once

#include "engine/core/Ref.h"

#include <memory>
#include <typeindex>
#include <unordered_map>
#include <vector>

/// Looks at objects in the order they were added, and finds them by class or interface. Each type that is
/// asked for gets an index, so a search sees only objects of its kind. One that has ended is no longer in the
/// list. Filters and visitors may add and remove objects.
class ObjectList {
public:
    struct Anything {
        template <class T> bool operator()(const T&) const { return true; }
    };

    void Add(Tracked& object);
    /// Removes the first entry of that object, and answers whether there was one.
    bool Remove(const Tracked& object);
    bool Contains(const Tracked& object) const { return EntryOf(object) != nullptr; }
    void Clear();

    /// The first `T` that passes the filter, or null.
    template <class T = Tracked, class Filter = Anything> Ref<T> Get(Filter&& filter = {}) const {
        const Walk walk(*this, typeid(T), &CastTo<T>);
        // By index: what is added on the way is reached too.
        for (size_t i = 0; walk.Reaches(i); ++i) {
            const auto [object, entry] = walk.At(i);
            if (entry->watch.Target() && filter(*static_cast<T*>(object)))
                return {static_cast<T*>(object), entry->watch.Target()};
        }
        return {};
    }

    template <class T = Tracked, class Filter = Anything>
    std::vector<Ref<T>> Gets(Filter&& filter = {}) const {
        std::vector<Ref<T>> found;
        const Walk walk(*this, typeid(T), &CastTo<T>);
        for (size_t i = 0; walk.Reaches(i); ++i) {
            const auto [object, entry] = walk.At(i);
            if (entry->watch.Target() && filter(*static_cast<T*>(object)))
                found.emplace_back(static_cast<T*>(object), entry->watch.Target());
        }
        return found;
    }

private:
    using Cast = void* (*)(const Tracked*);

    struct Entry {
        Watch watch; ///< Empty once removed.
    };
    struct Member {
        void* object;
        const Entry* entry;
    };
    struct Kind {
        Cast cast = nullptr;
        std::vector<Member> members;
        size_t seen =
            0; ///< Entries are sorted in late: an object may add itself while it is only half built.
    };

    /// While one lasts, no entry moves.
    class Walk {
    public:
        Walk(const ObjectList& list, std::type_index type, Cast cast);
        Walk(const Walk&) = delete;
        ~Walk() { --list.walks; }

        bool Reaches(size_t index) const { return index < kind.members.size() || CatchUp(index); }
        Member At(size_t index) const { return kind.members[index]; }

    private:
        bool CatchUp(size_t index) const;

        const ObjectList& list;
        Kind& kind;
    };

    template <class T> static void* CastTo(const Tracked* object) { return As<T>(object); }
    Entry* EntryOf(const Tracked& object) const;
    void DropTheGone();

    std::vector<std::unique_ptr<Entry>> entries;
    size_t changesUntilTidying = 0;
    mutable std::unordered_map<std::type_index, Kind> kinds;
    mutable int walks = 0;
};
