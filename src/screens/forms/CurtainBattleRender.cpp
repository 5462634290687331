/*
 * Opens and closes a curtain above its siblings, and can destroy it after its closing clip.
 */
#include "screens/forms/CurtainBattleRender.h"

CurtainBattleRender::CurtainBattleRender(const Ref<Node>& pattern, Vec3 position)
    : Screen(pattern, "Canvas") {
    SetPosition(position);
}

void CurtainBattleRender::Open() {
    // A curtain reopened while it closes must drop the pending destruction.
    Anim().onStateExit.RemoveAllOf(*this);
    root->SetAsLastSibling();
    Screen::Open();
}

void CurtainBattleRender::Close(bool destroy) {
    root->SetAsLastSibling();
    Screen::Close();
    if (destroy)
        Anim().onStateExit.Replace(*this, [this](const std::string& state) {
            // Leaving another state must not end the curtain.
            if (state == "Close")
                Destroy();
        });
}
