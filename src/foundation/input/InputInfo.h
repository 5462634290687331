/*
 * Turns the raw events of an `EventTrigger` into events that also carry an entity. The constructor
 * adds one handler per kind, and all of them lead to `Hear`, which follows the drag and decides
 * what to raise. `Destroy` ends this by clearing `active` and taking entries off the trigger.
 */
#pragma once

#include "engine/input/EventTrigger.h"

#include <algorithm>

/// Tells what the pointer does to a node, together with the thing of the game that the node stands for.
template <class T> class InputInfo : public Tracked {
public:
    using Kind = EventTrigger::Kind;

    /// `Click` is silent during a drag.
    Event<const T&, const PointerEvent&> OverEnter, OverExit, Click, Drag, BeginDrag, EndDrag;

    InputInfo(T entity, Ref<EventTrigger> eventTrigger)
        : entity(std::move(entity)), eventTrigger(std::move(eventTrigger)) {
        for (const Kind kind : kinds)
            InputCallback(kind, [this, kind](const PointerEvent& data) { Hear(kind, data); });
    }

    bool IsDrag() const { return isDrag; }
    bool Active() const { return active; }

    // A callback added here goes straight to the trigger, so neither `active` nor `isDrag` holds
    // it back.
    void InputCallback(Kind type, std::function<void(const PointerEvent&)> callback) {
        eventTrigger->Add(type, *this, std::move(callback));
    }

    /// Takes the trigger's first entry of that type away, whoever made it.
    void RemoveCallback(Kind type) {
        if (!eventTrigger)
            return;
        auto& entries = eventTrigger->entries;
        // Erases one entry at most; with two of a kind the later one stays.
        if (const auto first = std::ranges::find(entries, type, &EventTrigger::Entry::kind);
            first != entries.end())
            entries.erase(first);
    }

    void Destroy() {
        // Needed besides the removal: the entry taken away may be somebody else's, and our own
        // would then still call `Hear`.
        active = false;
        for (const Kind kind : kinds)
            RemoveCallback(kind);
    }

private:
    static constexpr Kind kinds[] = {Kind::PointerExit, Kind::PointerEnter, Kind::Click,
                                     Kind::Drag,        Kind::BeginDrag,    Kind::EndDrag};

    void Hear(Kind kind, const PointerEvent& data) {
        if (kind == Kind::BeginDrag || kind == Kind::EndDrag) {
            // Set before the event is raised, so a click that arrives inside a `BeginDrag` handler
            // is already silent, while one inside an `EndDrag` handler gets through.
            isDrag = kind == Kind::BeginDrag;
            (isDrag ? BeginDrag : EndDrag).Raise(entity, data);
        } else if (kind == Kind::Drag) {
            Drag.Raise(entity, data);
        } else if (active && kind != Kind::Click) {
            (kind == Kind::PointerEnter ? OverEnter : OverExit).Raise(entity, data);
        } else if (active && !isDrag) {
            Click.Raise(entity, data);
        }
    }

    T entity;
    Ref<EventTrigger> eventTrigger;
    bool isDrag = false;
    bool active = true;
};
