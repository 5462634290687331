#pragma once

#include "engine/scene/OwnNode.h"
#include "foundation/input/InputInfo.h"

class Animator;

/// The tappable marker over one place of a base, with its four looks.
class SlotMarker : public Tracked {
public:
    /// The place in the model of the base.
    const Ref<Node> Transform;
    const int PlaceNum;
    const std::string KindPlace;
    /// A tap, when the marker has taken its selected look.
    Event<> onClick;

    /// `marker` carries an `EventTrigger` and ends with this; `place` carries a `PlaceForBuilding`.
    SlotMarker(const Ref<Node>& marker, const Ref<Node>& place);

    const Ref<Node>& Marker() const { return root; }

    void ShowSelect() { Look(true, false, false, false); }
    void ShowActive() { Look(false, true, false, false); }
    void ShowBuildFinished() { Look(false, false, false, true); }
    void ShowUnactive() { Look(false, false, true, {}); }
    void ShowBuildProgress(float progress);

    void Show() { root->SetActive(true); }
    virtual void Hide() { root->SetActive(false); }

private:
    void Look(bool select, bool active, bool unactive, std::optional<bool> buildFinished);

    OwnNode root;
    Ref<Animator> animator;
    Owned<InputInfo<Ref<SlotMarker>>> input;
};
