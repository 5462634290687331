/*
 * Runs four lobby screens on their own: the tabs over a scroll view, the leaderboard with its
 * attack window, the progress of unlocked items and a button under a timed lock. The tabs act
 * through toggle listeners that start tweens. The leaderboard and the items rest on shared base
 * classes and add just their own panels, window or field names. The lock's bench changes one item
 * directly, or sends a count of videos through the settings first.
 */
#include "debug/screens/ItemUnlockBench.h"
#include "engine/scene/Scene.h"
#include "engine/text/Localization.h"
#include "engine/tweens/Tween.h"
#include "naval/states/frame/AttackRender.h"
#include "naval/states/frame/DownmenuRender.h"
#include "platform/storage/Settings.h"
#include "player/fights/LastFight.h"
#include "settlement/rewards/LockedTimeItem.h"

namespace Tessaron {

/// Lets the three tabs turn the pages of a scroll view, and slides the node "BazaUpgrade" in with its page.
class TestDownMenu : public DebugPanel {
public:
    Required<Node> prefab;
    Required<ScrollView> scroll;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        constexpr float outOfSight = 10;
        render = Make<DownmenuRender>(prefab);
        // The scroll position runs from 0 to 1, so three pages lie at 0, 0.5 and 1.
        ScrollWith(*render->OpenShipUpgrader(), 0);
        ScrollWith(*render->OpenLeaderboad(), 0.5f);
        ScrollWith(*render->OpenBaza(), 1);
        // A second listener on the same tab, beside the one that scrolls. The node is looked up
        // once, here, so it must be in the scene when Start runs. It slides to 0 when the tab goes
        // on and to 10 when it goes off.
        render->OpenBaza()->onValueChanged.Add(*this, [baza = The<Scene>().Find("BazaUpgrade")](bool on) {
            Tween::MoveLocal(baza, Axis::X, on ? 0 : outOfSight, secondsOfATurn);
        });
    }
    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Show marker"))
            render->MarkerOpenBaza(true);
        if (overlay.Button("Hide marker"))
            render->MarkerOpenBaza(false);
    }

private:
    static constexpr float secondsOfATurn = 0.3f;

    void ScrollWith(Toggle& tab, float position) {
        tab.onValueChanged.Add(*this, [this, position](bool on) {
            // Changing tabs can also switch another one off. Ignoring that event leaves the scroll
            // to the tab that went on. The tween starts from the present position, so a turn begun
            // halfway does not jump.
            if (on)
                Tween::Value<float>(*this, scroll->NormalizedPosition().x, position, secondsOfATurn,
                                    [this](float share) { scroll->SetHorizontalPosition(share); });
        });
    }

    Owned<DownmenuRender> render;
};
COMPONENT(TestDownMenu, prefab, scroll)

/// The naval leaderboard, on which two panels can be hung, and the window of an attack.
class TestLeaderboard : public LeaderboardBench {
public:
    /// Each that is set gets a button.
    Ref<Node> panel1, panel2;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        render = Make<LeaderboardRender>(templateLeaderboard, "Canvas");
        render->Show();
    }

private:
    void PanelButtons(Overlay& overlay) override {
        // Both buttons have the same caption. With both panels set, the first belongs to panel1
        // and the second to panel2.
        for (const auto& panel : {panel1, panel2})
            if (panel && overlay.Button("AddPanel1"))
                Hang(panel);
    }

    void Hang(const Ref<Node>& panel) const {
        // Without a free anchor the panel stays where it is and is not switched on.
        const auto anchor = render->GetFreeTopAnchor(panel);
        if (!anchor)
            return;
        // The panel keeps its local placement, now measured from the anchor. It moves before it is
        // activated, so it does not show at its old place first.
        panel->SetParent(anchor, Keep::Local);
        panel->SetActive(true);
    }

    void ShowAttack(std::function<void()> cancel, std::function<void()> attack) override {
        // Each call makes a fresh window, which replaces the one held from the call before.
        renderAttack = Make<AttackRender>(templateAttackScreen);
        renderAttack->Show();
        renderAttack->Open(std::move(cancel), std::move(attack), "Name1", "Name2");
    }

    Owned<AttackRender> renderAttack;
};
COMPONENT_AFTER(TestLeaderboard, LeaderboardBench, panel1, panel2)

/// The ships, houses and cannons of its scene, above the naval leaderboard.
class TestItemUnlock : public ItemUnlockBench {
public:
    void Fields(FieldVisitor& v) override {
        v.All("prefabProgressUnlockItem, leaderboad, variants", templateProgressUnlockItem, leaderboad,
              variants);
    }
};
REGISTER_COMPONENT(TestItemUnlock);

/// Locks and unlocks a button, in Polish.
class TestLockedTimeItem : public DebugPanel {
public:
    Required<Node> chest;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        // Set before the item is made, so that texts it reads from then on are Polish.
        The<Localization>().SetLanguage("Polish");
        item = Make<LockedTimeItem>(chest, "TimeLocked");
    }
    void OnOverlay(Overlay& overlay) override {
        struct ShortLock {
            const char* caption;
            bool unlock;
            int seconds;
        };
        // The locks of "60 sec" last five, so that nobody has to wait a minute for their end.
        for (const auto& [caption, unlock, seconds] : {ShortLock{"Time = 0 Reward No", false, 0},
                                                       {"Time = 0 Reward Yes", true, 0},
                                                       {"Time = 60 sec Reward Yes", true, 5},
                                                       {"Time = 60 sec Reward No", false, 5}})
            if (overlay.Button(caption)) {
                item->Unlock(unlock);
                item->Run(seconds);
            }
        // Runs the timer before unlocking, the reverse of the loop above, so both orders are
        // tried. 4000 seconds are 1 h 6 min 40 s, of which the item shows "1 h 6 min".
        if (overlay.Button("Time = 4000 sec Reward Yes")) {
            item->Run(4000);
            item->Unlock(true);
        }
        if (overlay.Button("Unlock"))
            item->Unlock(true);
        if (overlay.Button("Test Next Time"))
            LockAfterVideos(1);
        if (overlay.Button("Test Next Time 2"))
            LockAfterVideos(2);
    }

private:
    // Writes the count to the settings and passes on what it reads back, so the value makes the
    // round trip through storage and stays there afterwards. The wins are fixed at 5, so just the
    // count changes the wait: one video gives 2 min, two give 6 min.
    void LockAfterVideos(int count) {
        constexpr int totalWinFights = 5;
        The<Settings>().SetInt(LastFight::videosSinceKey, count);
        item->Unlock(false);
        item->RunTimer(totalWinFights, The<Settings>().GetInt(LastFight::videosSinceKey), false);
    }

    Owned<LockedTimeItem> item;
};
COMPONENT(TestLockedTimeItem, chest)

} // namespace Tessaron
