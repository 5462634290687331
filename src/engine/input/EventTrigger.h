#pragma once

#include "engine/input/PointerTargets.h"

/// Hands the pointer events of its node to whoever is listed, in the interface or on a collider.
class EventTrigger : public Component, public PressTarget, public DragTarget, public HoverTarget {
public:
    enum class Kind { PointerEnter, PointerExit, PointerDown, PointerUp, Click, BeginDrag, Drag, EndDrag };

    struct Entry {
        Kind kind;
        Event<const PointerEvent&> callback;
    };

    /// May be changed at any time, also by a callback.
    std::vector<Entry> entries;

    /// Appends an entry with this as its only listener.
    void Add(Kind kind, const Tracked& owner, std::function<void(const PointerEvent&)> listener);
    void Raise(Kind kind, const PointerEvent& event = {}) const;

    void OnPointerEnter(const PointerEvent& event) override { Raise(Kind::PointerEnter, event); }
    void OnPointerExit(const PointerEvent& event) override { Raise(Kind::PointerExit, event); }
    void OnPointerDown(const PointerEvent& event) override { Raise(Kind::PointerDown, event); }
    void OnPointerUp(const PointerEvent& event) override { Raise(Kind::PointerUp, event); }
    void OnClick(const PointerEvent& event) override { Raise(Kind::Click, event); }
    /// Only with an entry for it, so that a list can still be scrolled by a row that waits for clicks.
    bool TakesDrag(const PointerEvent&) const override;
    void OnBeginDrag(const PointerEvent& event) override { Raise(Kind::BeginDrag, event); }
    void OnDrag(const PointerEvent& event) override { Raise(Kind::Drag, event); }
    void OnEndDrag(const PointerEvent& event) override { Raise(Kind::EndDrag, event); }
};
