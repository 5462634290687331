#pragma once

#include "engine/paint/Label.h"
#include "player/GameData.h"
#include "player/cards/GachaUser.h"
#include "progression/production/WorkshopUpgradeUI.h"
#include "testing/HeadlessGame.h"

/// The scene "cards", with the scenery's figures taken out so that its frames are quick.
struct CardsBench : HeadlessGame {
    Ref<GachaUser> user;

    CardsBench() {
        The<Scene>().Load("cards");
        Find("Figures")->Destroy();
        user = The<GameData>().Objects.Get<GachaUser>();
        Frames(2);
    }

    static Ref<Node> Find(std::string_view name) { return The<Scene>().Find(name); }
    static std::string TextOf(const Ref<Node>& node) { return node->GetInChildren<Label>()->Text(); }

    /// "Field", "Mill" or "Camp".
    static Ref<WorkshopUpgrade> Workshop(std::string_view name) {
        return The<Scene>().Top().Find(name)->Get<WorkshopUpgrade>();
    }

    /// Taps the workshop, and waits until its screen stands still.
    Ref<WorkshopUpgradeUI> Open(std::string_view name) {
        Click(Workshop(name)->GetNode());
        Seconds(0.5);
        return Workshop(name)->ui;
    }

    void CloseWindow() {
        Press("Close");
        Seconds(0.3);
    }
};
