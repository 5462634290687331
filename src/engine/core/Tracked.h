#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <typeinfo>
#include <utility>

class Tracked;

/// Notices when a tracked object has ended, also after its memory is gone.
class Watch {
public:
    Watch() = default;
    explicit Watch(const Tracked* target);
    Watch(const Watch& other) : life(other.life) {
        if (life)
            ++life->holders;
    }
    Watch(Watch&& other) noexcept : life(std::exchange(other.life, nullptr)) {}
    Watch& operator=(Watch other) noexcept {
        std::swap(life, other.life);
        return *this;
    }
    ~Watch() {
        if (life && --life->holders == 0)
            delete life;
    }

    /// Null when there never was a target, or it has ended.
    const Tracked* Target() const { return life ? life->target : nullptr; }
    /// Whether there was a target and it has ended.
    bool Lost() const { return life && !life->target; }

private:
    friend class Tracked;

    struct Life {
        const Tracked* target;
        uint32_t holders;
    };

    Life* life = nullptr;
};

/// Anything that others look at while it may vanish: the target of a `Ref`, the owner of handlers and timers.
/// Interfaces do not derive from it; the classes behind them do.
class Tracked {
public:
    Tracked() = default;
    Tracked(const Tracked&) = delete;
    Tracked& operator=(const Tracked&) = delete;
    virtual ~Tracked();

    bool Ended() const { return ended; }
    /// What the log calls this object.
    virtual std::string Describe() const;

protected:
    /// Ends what the members of this object hold. `bytes` is the size of the whole object.
    void EndParts(size_t bytes) const;

private:
    friend class Watch;
    friend void Bury(Tracked* object);
    template <class> friend class Owned;

    void End();

    mutable Watch self;
    uint32_t bytesIfOwned = 0;
    bool ended = false;
};

inline Watch::Watch(const Tracked* target) {
    if (!target)
        return;
    auto& shared = target->self.life;
    if (!shared)
        shared = new Life{target->ended ? nullptr : target, 1};
    life = shared;
    ++life->holders;
}

/// Holds something that ends when the object ends of which this is a member: an `Owned`, an `OwnedList`, an
/// `OwnNode`. The object finds these members by their addresses, so nobody has to list them.
class Holder {
protected:
    Holder();
    Holder(const Holder&) = delete;
    Holder& operator=(const Holder&) = delete;
    ~Holder();

private:
    friend class Tracked;

    virtual void EndHeld() = 0;
};

/// Ends the life of an object and of its parts at once, and leaves its memory to `FreeEnded`. For owners
/// only.
void Bury(Tracked* object);

namespace detail {
inline bool anyBuried = false;
void FreeBuried();
} // namespace detail

/// Frees what has ended. Only the engine's own loops call it, with no game code on the stack.
inline void FreeEnded() {
    if (detail::anyBuried)
        detail::FreeBuried();
}

/// The name of a class as the source spells it.
std::string TypeName(const std::type_info& type);
