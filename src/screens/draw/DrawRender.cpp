/*
 * Drives the window of a draw from the state of its award. `Set` binds the award, `Update` then
 * compares it with the visibility every frame, and `Pick` starts the payout. The window closes
 * once the award is picked or gone, and its node is destroyed when hiding has ended. The spawner
 * builds such a window when a `DrawState` is registered.
 */
#include "screens/draw/DrawRender.h"

#include "engine/scene/Templates.h"
#include "foundation/log/Log.h"
#include "screens/draw/WhenRegistered.h"

COMPONENT(DrawRender, visible, leaderboadPos, awardFlags, ok)
COMPONENT(SpawnDrawRender, prefabSpace)

void DrawRender::Awake() {
    visible->OnShown.Add(*this, [] { Log::ShowScreen("draw_opened"); });
    visible->OnHidden.Add(*this, [this] {
        Log::ShowScreen("draw_closed");
        GetNode().Destroy();
    });
    ok->onClick.Add(*this, [this] { Pick(); });
}

void DrawRender::Set(DrawState& drawState) {
    award = drawState.awardFlags;
    bound = true;
    if (leaderboadPos)
        leaderboadPos->AddValue(drawState.offsetPosLeaderboad);
    if (awardFlags)
        awardFlags->AddValue(award->amount);
}

void DrawRender::Update() {
    // The award is also null before `Set`, and the last branch would then destroy the new window.
    if (!bound)
        return;
    if (award && !award->picked) {
        if (visible->state == Visibility::Hidden)
            visible->Show();
    } else if (visible->state == Visibility::Shown) {
        visible->Hide();
    } else if (visible->state != Visibility::Hiding && !award) {
        // Whoever wanted the window has left before it came into view.
        GetNode().Destroy();
    }
}

void DrawRender::Pick() {
    // One award must be launched once only, so the button goes before the payout starts.
    ok->GetNode().SetActive(false);
    ok->onClick.RemoveAllOf(*this);
    if (award)
        Launch(award->Picking());
}

void SpawnDrawRender::Awake() {
    WhenRegistered<DrawState>(*this, [this](DrawState& state) {
        if (instanceSpace || GetNode().ChildCount() > 0)
            return;
        instanceSpace = Instantiate(prefabSpace, GetNode());
        instanceSpace->Get<DrawRender>()->Set(state);
    });
}
