#pragma once

#include "engine/render/Camera.h"
#include "lobby/hexmap/HexMapBonusManager.h"
#include "lobby/hexmap/HexMapPlayerAI.h"
#include "lobby/hexmap/HexMapState.h"
#include "lobby/hexmap/MapBattles.h"
#include "lobby/hexmap/views/BattleInfoPanelController.h"
#include "lobby/hexmap/views/HexMapRender.h"
#include "lobby/hexmap/views/LeaderboadBtnState.h"

class Layouts;

namespace Orvik::Hexmap {

/// The root of a level. It owns the level's state, carries out the moves of both sides, and tells of every
/// change. Saving is left to whoever listens.
class HexMapManager : public Component {
public:
    using Battle = MapBattles::Battle;

    /// The time on the panels over the map, by the calendar. A battle that the player leads has its own
    /// clock.
    float defaultBattleDuration = 50;
    Ref<HexMapRender> mapRender;
    Ref<HexMapPlayerAI> player;
    Ref<BattleInfoPanelController> infoBattle; ///< Each battle gets a copy.
    Ref<HexMapBonusManager> bonusManager;
    Ref<LeaderboadBtnState> btnLeaderboad;
    NameIn<Layouts> battlefield; ///< Where the level's battles are fought.
    SoundName battleWinSound{"battle_win"}, battleDrawSound{"battle_draw"}, battleFailSound{"battle_fail"};

    /// Whether the fight button may begin an attack. A beginner has to start his on the map.
    bool mayRaid = true;

    /// Null until `InitializeMap`.
    std::shared_ptr<HexMapState> currentHexMapState;
    /// Shown and hidden with the level.
    Ref<::Camera> Camera;

    const Owned<MapBattles> battles = Make<MapBattles>(*this);
    Event<Battle>& onToBattle = battles->onTapped;
    Event<Battle>& onBattleCreated = battles->onBegun;
    Event<Battle>& OnHexBattleCompleted = battles->onDue;
    Event<Battle>& onBattleApply = battles->onDecided;

    /// Soldiers have set off for another cell, or battles have waited for a rest.
    Event<> onChangeMap;
    /// The level is won. Raised once, when the red town has been seen in blue for a moment.
    Event<const HexCellState&> OnRedSettlement;
    Event<HexBonusType> onBonusTake;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void OnEnable() override;
    void Update() override;
    void OnDestroy() override { battles->Clear(); }

    /// Builds the level from a save, or from its template without one. `usedBonuses` are the troops that the
    /// player has already. The army at home is the save's or the template's, whatever
    /// `armySizeInitSettlement` says.
    void InitializeMap(std::shared_ptr<HexMapState> newState, const std::string& playerID,
                       int armySizeInitSettlement, const std::vector<HexBonusType>& usedBonuses = {});
    void Show();
    void Hide();

    /// Since `OnRedSettlement`. The player gives no more orders.
    bool IsWon() const { return townReported; }

    /// By cell id.
    const CellViews& Cells() const { return mapRender->cellRenders; }
    /// Null where there is no such cell.
    std::shared_ptr<HexCellState> FindCellStateById(int cellId) const;
    /// Gives the army on that user's settlement this size.
    void UpdateSettlement(int armySize, const std::string& userID);
    void OnBonusCollected(HexCellRender& render);
    /// Those that only wait for a tap.
    void TakeFreeBonuses();
    /// The red town, once it is blue: the level is won. Null until then.
    Ref<HexCellRender> TakenTown() const;

    // HexMapMoves.cpp

    /// Marches to an own cell, takes an empty enemy cell, or attacks a defended one.
    void HandleHexCellDrop(HexCellRender& fromCell, HexCellRender& toCell);
    /// The places of the cells on the shortest way over own land, without the first; empty where there is
    /// none.
    std::vector<Vec3> FindPathToCell(const HexCellRender& fromCell, const HexCellRender& toCell) const;
    /// The soldiers count for `toCell` at once. `onComplete` runs once: when their walk is over, when the map
    /// is hidden, or inside the call if nobody walks.
    void MergeIfPossible(HexCellRender& fromCell, HexCellRender& toCell, bool occupate,
                         std::function<void()> onComplete = {});

    /// The cell and its army change sides.
    void Capture(const HexCellState& victor, HexCellState& taken);
    /// Attacks for the player, and answers that battle. Null without a target.
    Battle AutoCreateBattle();
    /// The attack that `AutoCreateBattle` would begin: on a weaker army if there is one. A last soldier is
    /// not sent, and nobody is sent where there is nobody to fight.
    std::optional<Raid> FindRaid() const;

    void CreateBattle(HexCellRender& attacker, HexCellRender& defender) {
        battles->Begin(attacker, defender);
    }
    BattleOutcome GetRandomResult(const Battle& battle) const { return battles->Chance(*battle); }
    void ApplyBattleResult(const Battle& battle, BattleOutcome outcomeForBlueTeam) {
        battles->Decide(battle, outcomeForBlueTeam);
    }
    float ScaleChanceVictory() const { return scaleChanceVictory; }
    void SetChanceVictory(float scale) { scaleChanceVictory = scale; }

private:
    void ClearMap();
    void BuildSavedCell(HexCellRender& view, const std::string& playerID);
    void BuildFreshCell(HexCellRender& view, const std::vector<HexBonusType>& usedBonuses,
                        const std::string& playerID);
    void StartSettlement(HexCellState& cell, const std::string& playerID);
    /// If the player holds the cell that guards its button.
    void OpenLeaderboardFor(const HexCellState& cell) const;
    void RecalculateBonusProgress();
    void WatchRedTown();

    float scaleChanceVictory = 0;
    float townBlueFor = 0;
    bool townReported = false;
};

} // namespace Orvik::Hexmap
