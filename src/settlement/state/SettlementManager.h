#pragma once

#include "engine/scene/Node.h"
#include "player/profile/CommanderInfo.h"
#include "screens/top/ISettlementStock.h"
#include "settlement/state/SettlementLoader.h"
#include "settlement/state/SettlementManagerState.h"

class CameraBaseSwipe;
class Castle;
class CitizenController;
class ColonyUpgrade;
class CutBlock;
class FakeServerAPI;
class Field;
class House;
class Light;
class Mill;
class Storage;
class TextExtended;
class UnitSpawner;
class WoodStorage;

/// Owns the state of the player's village: loads or founds it, hands each building its record, credits what
/// was made during an absence, counts the population, and has itself and the player saved every two seconds.
class SettlementManager : public Component, public ISettlementStock {
public:
    struct Data {
        int maxHouseLevel = 20, maxStorageLevel = 20, maxMillLevel = 20;

        FIELDS(maxHouseLevel, maxStorageLevel, maxMillLevel)
    };

    /// The player as the settlement sees him.
    struct Player {
        std::shared_ptr<CommanderInfo> data;
        Ref<FakeServerAPI> server; ///< Null with any other server.
        Event<> onChangeGold;

        Player(std::shared_ptr<CommanderInfo> data, Ref<FakeServerAPI> server)
            : data(std::move(data)), server(std::move(server)) {}

        const std::string& IDUser() const { return data->ID; }
        /// The battles won on the campaign map.
        int FightComplete() const { return data->Stats.HexMapWinBattle; }
        int Gold() const { return data->MoneyPoint; }
        void SetGold(int gold);
        int& ArmySize() const { return data->TotalArmySize; }
        int& ArmySettlementHex() const { return data->ArmySettlementHex; }
    };

    Data data;
    int beginInitPopulation = 7;
    int maxPopulation = 30;
    /// A wish of a bench, which deletes the save for it. `Initialize` clears it.
    bool resetProgress = false;
    /// The records of the save follow this order.
    std::vector<Ref<House>> houses;
    Required<Storage> breadStorage;
    Required<WoodStorage> woodStorage;
    Required<CutBlock> cutblock;
    Required<Castle> castle;
    Required<Mill> mill;
    Required<Field> fieldGrain;
    Required<UnitSpawner> unitSpawner;
    Ref<TextExtended> counterPopulation;
    Ref<Light> light;
    // The page that shows the village sets these two: where panels open, and what turns to their building.
    Ref<Node> uiCanvas;
    Ref<CameraBaseSwipe> cameraBaseSwipe;

    /// Set by the page before `Initialize`; it puts the saved builders back to work.
    Ref<ColonyUpgrade> wallsUpgrade;
    std::optional<Player> player;
    std::shared_ptr<SettlementManagerState> State;
    /// The record counts one more warrior, who goes to the settlement's cell of the map.
    Event<> onRecruited;
    bool IsInitialized = false;

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    /// Once, when the page is first shown.
    void Initialize(Player next);
    /// A look at the saved settlement, or at a new one, that starts nothing.
    std::shared_ptr<SettlementManagerState> GetState(const Player& of);
    /// Together with the player's profile, which has paid for what the settlement holds. Does nothing before
    /// `Initialize`.
    void Save();
    /// The last save of a visit. Recruits on their way are paid for, and arrive at once.
    void Finish();

    std::optional<SettlementStock> Stock() const override;

    /// The ticks of a time in the ISO 8601 form, or those of the present UTC time for any other text.
    static int64_t GetTime(std::string_view text);

    void Show();
    void Hide();

    /// Clears the place of a building's panel, which the panels of the walls share.
    void MakeWayForPanel() const;

    bool IsFull() const { return State && State->currentPopulation >= maxPopulation; }
    /// One more free citizen, at the gate or at that place. A full settlement takes nobody.
    void AddSettler(std::optional<Vec3> position = {});
    /// The same for somebody who has waited at the gate; false when he is refused.
    bool EnterSettler(const Ref<CitizenController>& citizen);
    /// A citizen has gone into the castle for good.
    void RemoveSettler();
    /// Counts a new warrior in the player's army.
    void RecruitWarrior();
    /// Puts up the army that stands on the settlement's cell of the map.
    void SetWarriors();

    bool CanPay(int gold) const { return player && player->Gold() >= gold; }
    /// False, and nothing is taken, where the player has too little.
    bool Pay(int gold);

private:
    /// Level and version stand in the name of the save.
    static constexpr const char *saveLevel = "1", *saveVersion = "1";

    // SettlementRestore.cpp
    std::shared_ptr<SettlementManagerState> Load(const Player& of);
    void Complete(SettlementManagerState& state) const;
    void HandOutRecords();
    void Found();
    void Restore();
    void AdmitRecruits();
    void TopUpWorkers();
    void CountPeople();
    void CreditAbsence(double seconds);
    void CreditGoods(double secondsAway);
    void CreditSettlers(double secondsAway);

    void ShowPopulation();
    void WriteState();
    Routine AutoSave();

    Owned<SettlementLoader> loader = Make<SettlementLoader>();
    Task autoSave;
};
