/*
 * Puts panels on the screen for objects in the world of quests that have none yet. Whenever its
 * last panel is gone, a spawner picks an object, makes a panel from a template and usually stores
 * the object in a member of that panel. The same member marks the object as taken, since the
 * search skips what a registered panel holds. The turret stages follow one another because each
 * looks at what the others left in the world.
 */
#include "naval/meta/quests/PanelSpawner.h"

#include "app/store/ITessaronStore.h"
#include "naval/meta/quests/AwardPanels.h"
#include "naval/meta/quests/ProgressPanels.h"
#include "player/server/IServerAPI.h"

namespace Tessaron {

void PanelSpawner::Fields(FieldVisitor& v) {
    v.All("prefab", prefab);
}

// Nothing here clears `panel`: the reference turns empty when the panel destroys itself, and that
// allows the next pick.
void PanelSpawner::Update() {
    if (!panel && prefab)
        Pick();
}

bool PanelSpawner::IsGameReady() {
    return The<GameData>().Server && The<GameData>().Store();
}

void TurretPanelSpawner::Start() {
    if (!prefab)
        Console::Error("SpawnTurretQuestPanel prefab is equal null ! {}", GetNode().Path());
}

// Counts children whoever put them there, so a panel of another spawner on the same node holds
// this one back too.
void TurretPanelSpawner::Update() {
    if (GetNode().ChildCount() == 0 && IsGameReady())
        PanelSpawner::Update();
}

namespace {

/// The first object that passes the test and that no panel of that kind shows in that member.
template <class Panel, class T, class Test> Ref<T> FirstUnshown(Ref<T> Panel::* shown, Test test) {
    // For an object that passes the test, the panels of the kind are searched for one whose member
    // points to it. The caller names that member, as in `&TurretModeLockUIPanel::KeyMode`.
    const auto& world = QuestPanel::World();
    return world.Get<T>([&](const T& object) {
        return test(object) &&
               !world.Get<Panel>([&](const Panel& panel) { return (panel.*shown).Get() == &object; });
    });
}

constexpr auto isOpenTask = [](const auto& task) { return !task.IsDone(); };
constexpr auto holdsSomething = [](const auto& container) { return !container.IsEmpty(); };

} // namespace

class SpawnTurretLockQuestPanel : public TurretPanelSpawner {
    void Pick() override {
        // Storing the key right after the spawn makes the panel keep it, as the panel searches by
        // itself only while the member is empty.
        if (const auto key = FirstUnshown(&TurretModeLockUIPanel::KeyMode, isOpenTask))
            Spawn<TurretModeLockUIPanel>(prefab).KeyMode = key;
    }
};
REGISTER_COMPONENT(SpawnTurretLockQuestPanel);

/// Once the turret mode is unlocked. A key that is done goes before one that still counts.
class SpawnTurretQuestPanel : public TurretPanelSpawner {
    void Pick() override {
        // An open key means that the mode is still locked. A world without such a key lets this
        // stage begin as well.
        if (QuestPanel::World().Get<Quests::KeyTurretMode>(isOpenTask))
            return;
        // If an open key stands before a finished one in the world, the first pass still takes the
        // finished one. The second pass runs only when no finished key fits.
        for (const bool done : {true, false}) {
            const auto fits = [&](const auto& key) { return key.IsDone() == done && OpensGold(key); };
            if (const auto key = FirstUnshown(&TurretModeChestUIPanel::KeyChest, fits)) {
                Spawn<TurretModeChestUIPanel>(prefab).KeyChest = key;
                return;
            }
        }
    }

    // A key whose chest has no gold left, or that no chest's lock names, brings no panel.
    static bool OpensGold(const Quests::KeyTurretModeChest& key) {
        return static_cast<bool>(QuestPanel::World().Get<Quests::Chest>([&](const Quests::Chest& chest) {
            return chest.lockChest && chest.lockChest->key == key.id && chest.gold && chest.gold->count > 0;
        }));
    }
};
REGISTER_COMPONENT(SpawnTurretQuestPanel);

class SpawnTurretNextChestUIPanel : public TurretPanelSpawner {
    void Pick() override {
        // A chest that holds something, locked or not, puts off the wait for the next.
        if (QuestPanel::World().Get<Quests::Chest>(holdsSomething))
            return;
        const auto knowsItsTime = [](const auto& creator) {
            return creator.loadingData && !creator.IsDone();
        };
        if (const auto creator = FirstUnshown(&TurretNextChestUIPanel::CreatorKey, knowsItsTime))
            Spawn<TurretNextChestUIPanel>(prefab).CreatorKey = creator;
    }
};
REGISTER_COMPONENT(SpawnTurretNextChestUIPanel);

class SpawnChestAwardUIScreen : public PanelSpawner {
    void Pick() override {
        const auto isUnlocked = [](const Quests::Chest& chest) {
            // A chest without a lock counts as unlocked.
            return !chest.IsEmpty() &&
                   (!chest.lockChest || chest.lockChest->state == Quests::Lock::State::Open);
        };
        if (const auto chest = FirstUnshown(&ChestAwardUIScreen::QuestAward, isUnlocked);
            chest && IsGameReady()) {
            // Later siblings cover earlier ones, so the node goes last before its screen appears.
            GetNode().SetAsLastSibling();
            Spawn<ChestAwardUIScreen>(prefab).QuestAward = chest;
        }
    }
};
REGISTER_COMPONENT(SpawnChestAwardUIScreen);

/// First the gold, whose panel is `prefab`, and then the parts.
class SpawnChestResourceRender : public PanelSpawner {
public:
    Required<Node> prefabRewardBox;

    void Fields(FieldVisitor& v) override;

private:
    void Pick() override {
        // The box waits for the gold panel to be gone as well, because a spawner has one panel at
        // a time.
        if (const auto gold =
                FirstUnshown(&ChestGoldUI::Data, [](const auto& each) { return each.count > 0; }))
            Spawn<ChestGoldUI>(prefab).Data = gold;
        else if (const auto box = FirstUnshown(&RewardBoxUI::Box, holdsSomething))
            Spawn<RewardBoxUI>(prefabRewardBox).Box = box;
    }
};
COMPONENT_AFTER(SpawnChestResourceRender, PanelSpawner, prefabRewardBox)

class SpawnRewardQuestRankRender : public PanelSpawner {
    void Pick() override {
        if (const auto award = QuestPanel::World().Get<QuestAwardState>(); award && !award->rankRewarded)
            Spawn<RankQuestRender>(prefab);
    }
};
REGISTER_COMPONENT(SpawnRewardQuestRankRender);

} // namespace Tessaron
