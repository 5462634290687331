/*
 * Puts players, keys, chests and awards into the shared collection of the game data at the press
 * of a button, for the quests' own code and panels to find there. The benches look most objects up
 * again on each pass of the overlay, so a button can act on what an earlier one has added. The
 * base class installs a local server in `Awake`, ahead of the `Start` of the benches. Changing an
 * object in place, such as its wins or its creation time, stands in for play and waiting.
 */
#include "app/sites/UiSiteManager.h"
#include "app/user/User.h"
#include "engine/overlay/DebugPanel.h"
#include "naval/meta/quests/AwardPanels.h"
#include "naval/meta/quests/Quest.h"
#include "naval/meta/quests/ShipQuestRender.h"
#include "platform/time/Clock.h"
#include "player/local/FakeServerAPI.h"
#include "player/quests/ChestCycle.h"
#include "player/quests/InitWorld.h"
#include "player/quests/Keys.h"
#include "player/quests/StoreQuests.h"

namespace Tessaron {
namespace {

const std::vector<PartShipData> benchQuestParts{{"rotate", 10}};

// Registers a chest with what all benches need, and returns it so that the caller can add the
// rest: a lock, a box of parts, or both.
Ref<Quests::Chest> AddBenchChest(int gold, std::string space, Quests::Chest::State state) {
    const auto chest = The<GameData>().Objects.Registry(Make<Quests::Chest>());
    chest->gold = Make<Quests::Gold>(gold);
    chest->space = std::move(space);
    chest->state = state;
    return chest;
}

} // namespace

/// What the benches of the quests share: a local server, and the sites of the interface.
class QuestBench : public DebugPanel {
public:
    // The bench owns the server, and the game data gets a reference to the same one.
    void Awake() override { The<GameData>().Server = server = Make<FakeServerAPI>(); }

protected:
    static Collection& World() { return The<GameData>().Objects; }

    // Makes the sites only if the collection has none, so `sites` stays empty when another owner
    // has already made them.
    void NeedSites() {
        if (!World().Get<UiSiteManager>())
            sites = Make<UiSiteManager>();
    }

private:
    Owned<FakeServerAPI> server;
    Owned<UiSiteManager> sites;
};

/// The quest of the turret mode, with each of its objects on a button.
class TestTurretQuestPanel : public QuestBench {
public:
    std::string idUser;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        NeedSites();
        The<Quests::StoreQuests>().isLocalMode = true;
    }

    void OnOverlay(Overlay& overlay) override {
        WorldButtons(overlay);
        KeyButtons(overlay);
        // The chest buttons need both objects: they change the key, and "Rewarded" reaches into
        // the chest without a further check.
        if (const auto key = World().Get<Quests::KeyTurretModeChest>(); key && World().Get<Quests::Chest>())
            ChestButtons(overlay, key);
    }

private:
    static constexpr int targetWins = 10;
    // The key's id and the lock's id must be the same text, as that is what ties a chest to its
    // key.
    static constexpr auto keyId = "TurretModeAwardChest";

    static DateTime Now() { return The<Clock>().UtcNow(); }

    void WorldButtons(Overlay& overlay) {
        using Creator = Quests::CreatorKeyChestTurretMode;
        if (overlay.Button("Print World in Log"))
            for (const auto& object : World().Gets()) {
                // `typeid` of a reference to a polymorphic object gives the type of the object
                // itself, so the log names the derived class and not `Tracked`.
                const Tracked& member = *object;
                Console::Info("{}", TypeName(typeid(member)));
            }
        if (overlay.Button("Server Load Data"))
            The<Quests::StoreQuests>().Load(idUser, *this, {});
        if (overlay.Button("Create Player"))
            World().Registry(Make<Quests::Player>(idUser));
        if (overlay.Button("Init Quest World")) {
            // Leaves the local mode that `Start` switched on, before the world is loaded.
            The<Quests::StoreQuests>().isLocalMode = false;
            Quests::InitWorld::Load(idUser);
        }
        // A win in the turret mode moves a chest key from 0 to 1, while the key that unlocks the
        // mode stays at 0.
        if (overlay.Button("Add battle result"))
            The<GameData>().Messages.Add(ResultBattle{.verdict = Verdict::WIN,
                                                      .mode = ModeBattle::RotateTowerCannon,
                                                      .ship1 = "shun",
                                                      .ship2 = "kamikaze",
                                                      .ship3 = "frig"});
        if (overlay.Button("Add Spawner Keys"))
            World().Registry(Make<Quests::SpawnerKeysChestTurretMode>());
        if (overlay.Button(" Creator Key"))
            World().Registry(Make<Creator>())->nextKey = Now() + TimeSpan::FromMinutes(1);
        // The button is asked for before `creator` is tested, so it is listed even when there is
        // none and a press then does nothing. The time is set two minutes back, so the next key is
        // already due.
        if (const auto creator = World().Get<Creator>(); overlay.Button(" Creator Key End Time") && creator)
            creator->nextKey = Now() - TimeSpan::FromMinutes(2);
    }

    void KeyButtons(Overlay& overlay) {
        if (overlay.Button("Create Key Unlock NEw"))
            World().Registry(Make<Quests::KeyTurretMode>(0, targetWins));
        if (overlay.Button("Create Key Unlock Done"))
            World().Registry(Make<Quests::KeyTurretMode>(targetWins, targetWins));
        if (overlay.Button("Create Key Chest New")) {
            AddKey(0);
            AddLockedChest();
        }
        // The key has all 10 of its 10 wins, and the chest gets its box of parts at once.
        if (overlay.Button("Create Key Chest Done Wins")) {
            AddKey(targetWins);
            AddLockedChest()->box = Make<Quests::RewardBox>(benchQuestParts);
        }
        if (overlay.Button("Create Key Chest End Time")) {
            // 2000 seconds are 33 minutes and 20 seconds, taken off the creation time that
            // `AddKey` has just set. The 5 wins stay short of the 10.
            AddKey(5)->timeCreate -= TimeSpan::FromSeconds(2000);
            AddLockedChest();
        }
        // Here the key is tested first, so the button is listed only while there is such a key.
        if (const auto key = World().Get<Quests::KeyTurretMode>();
            key && overlay.Button("Complete Unlock Mode"))
            key->currentWins = key->maxWins;
    }

    // The key comes by value because "Restart Data" puts another in its place; the buttons below
    // then work on the new one.
    void ChestButtons(Overlay& overlay, Ref<Quests::KeyTurretModeChest> key) {
        if (overlay.Button("Restart Data")) {
            // The old key goes out first, so that a search by type finds the new one.
            World().Unregistry(*key);
            key = AddKey(0);
            key->maxWins = 20;
        }
        if (overlay.Button("Change Time is over"))
            key->timeCreate = Now() - TimeSpan::FromMinutes(22);
        if (overlay.Button("Change Wins Done"))
            key->currentWins = targetWins;
        if (overlay.Button("Rewarded"))
            World().Get<Quests::Chest>()->gold->count = 0;
    }

    // Makes a key whose time starts now. Callers shift the time or the target afterwards through
    // the returned reference.
    static Ref<Quests::KeyTurretModeChest> AddKey(int currentWins) {
        const auto key = World().Registry(Make<Quests::KeyTurretModeChest>());
        key->id = keyId;
        key->maxWins = targetWins;
        key->currentWins = currentWins;
        key->timeCreate = Now();
        return key;
    }

    static Ref<Quests::Chest> AddLockedChest() {
        const auto chest = AddBenchChest(1000, "leaderboad", Quests::Chest::State::Close);
        // The lock starts closed and names the key by `keyId`.
        chest->lockChest = Quests::Lock{Quests::Lock::State::Close, keyId};
        return chest;
    }
};
COMPONENT(TestTurretQuestPanel, idUser)

/// One chest without a lock, and its rewards.
class TestChest : public QuestBench {
public:
    void Start() override {
        Console::Info("TestChest");
        World().Registry(Make<Quests::Player>("1"));
    }

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Create Chest")) {
            // The chest lies in the player's own space, is already opening, and gets no lock.
            chest = AddBenchChest(50, Quests::Player::space, Quests::Chest::State::Opening);
            chest->box = Make<Quests::RewardBox>(benchQuestParts);
        }
        if (overlay.Button("Close Chest") && chest)
            chest->gold->count = 0;
    }

private:
    Ref<Quests::Chest> chest;
};
REGISTER_COMPONENT(TestChest);

/// The panel of a quest's award.
class TestAwardQuest : public QuestBench {
public:
    void Start() override { Console::Info("TestAwardQuest"); }

    void OnOverlay(Overlay& overlay) override {
        // Past this line a press has happened, and each one registers a further award.
        if (!overlay.Button("Award"))
            return;
        const auto award = World().Registry(Make<QuestAwardState>());
        award->amountGold = 50;
        award->amountScore = 1000;
        award->partsAward = benchQuestParts;
    }
};
REGISTER_COMPONENT(TestAwardQuest);

/// The factory of ship quests, and the quest that it finds for a made-up fleet.
class TestQuest : public QuestBench {
public:
    QuestFactory::DataFactory data;

    void Fields(FieldVisitor& v) override;

    void Start() override {
        // A condition lists three ships, the count done, the count needed and an index. The second
        // asks for "remtoksmall", which the fleet from "Add user" lacks, so the quest with index 1
        // is the one found.
        data.conditionsStart = {{"shun", "kamikaze", "frig", 0, 10, 1},
                                {"shun", "remtoksmall", "frig", 0, 10, 2}};
        data.awards = {{1, 50, 2}, {2, 150, 3}};
        factory = Make<QuestFactory>(data);
    }

    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Add user")) {
            // A further press replaces the user, and the old one goes with its fleet.
            user = Make<User>();
            for (const char* kind : {"shun", "kamikaze", "frig", "linkor", "pyro"})
                user->Profile().Fleet.units.Units.push_back({kind});
        }
        overlay.Button("Add battle result");
        overlay.Button("Add battle result 2");
        if (const auto quest = World().Get<Quest>())
            List(overlay, quest->state);
    }

private:
    static void List(Overlay& overlay, const Quest::State& quest) {
        constexpr float gap = 30;
        overlay.Label(Strings::Format("index: {0}", quest.state.index));
        overlay.Label(Strings::Format("countDone: {0}", quest.state.countDone));
        overlay.Label(Strings::Format("countMax: {0}", quest.state.countMax));
        overlay.Gap(gap);
        overlay.Label(Strings::Format("idAward: {0}", quest.award.idAward));
        overlay.Label(Strings::Format("amountGold: {0}", quest.award.amountGold));
        overlay.Gap(gap);
        overlay.Label(Strings::Format("isRewarded: {0}", quest.isRewarded));
    }

    Owned<QuestFactory> factory;
    Owned<User> user;
};
COMPONENT(TestQuest, data)

/// The panel of a ship quest, in its site.
class TestShipQuestPanel : public QuestBench {
public:
    void Start() override { NeedSites(); }

    void OnOverlay(Overlay& overlay) override {
        const auto panel = World().Get<ShipQuestRender>();
        // Stays true once a panel has been seen, so "Open Data3" remains listed after the panel is
        // destroyed; the press itself still checks `panel`.
        hasFoundPanel = hasFoundPanel || panel;
        // Creation runs as a task, so the panel is picked up from the collection on a later pass.
        if (overlay.Button("Create Render"))
            creating = StartTask(ShipQuestRender::Create());
        if (overlay.Button("Auto Open"))
            AutoOpen(panel);
        if (overlay.Button("Open Data1") && panel)
            panel->Open(WithThirdShip("frig", 5));
        if (overlay.Button("Open Data2") && panel) {
            panel->Open(WithThirdShip("frig", 10));
            // `Replace` keeps a single listener however often the button is pressed. The lambda
            // holds its own reference to the panel, which it closes and destroys.
            panel->onOpenChest.Replace(*this, [panel] {
                Console::Info("Open Chest");
                panel->CloseThenDestroy();
            });
        }
        if (hasFoundPanel && overlay.Button("Open Data3") && panel)
            panel->Open(WithThirdShip("linkor", 0));
        if (overlay.Button("Close") && panel)
            panel->Close();
        if (overlay.Button("CloseDestroy") && panel)
            panel->CloseThenDestroy();
    }

private:
    // Only the third ship and the count done vary: `WithThirdShip("frig", 5)` shows as "5 / 10".
    static ShipQuest WithThirdShip(std::string kind, int countDone) {
        return {"shun", "kamikaze", std::move(kind), countDone, 10, 1};
    }

    void AutoOpen(const Ref<ShipQuestRender>& panel) {
        // The quest is made before the panel opens, because `Open` gets no data here. It is made
        // even without a panel, so a later press finds the bench in the same state.
        quest = Make<Quest>(WithThirdShip("frig", 5), QuestAward{1, 50, 5});
        if (panel)
            opening = StartTask(panel->Open());
        else
            Console::Info("Quest Render did not create");
    }

    Task creating, opening;
    Owned<Quest> quest;
    bool hasFoundPanel = false;
};
REGISTER_COMPONENT(TestShipQuestPanel);

} // namespace Tessaron
