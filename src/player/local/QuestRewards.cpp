/*
 * Builds the quest of the turret mode from a table of rules and the player's wins, and pays out
 * its chest. The quest is not stored: showing it and claiming it both call NewQuest, so the two
 * follow the same rules. The ship quest and the award go through KeptOnDevice instead.
 */
#include "player/local/FakeServerAPI.h"

#include "engine/data/DataTable.h"
#include "player/parts/OrvikRewardBox.h"
#include "player/server/KeptOnDevice.h"

namespace {

struct ChestRules {
    int winsUnlockTurretMode = 0;
    std::vector<int> winsProgression;
    int baseGoldReward = 0;
    float multyRewardParts = 0;

    FIELDS(winsUnlockTurretMode, winsProgression, baseGoldReward, multyRewardParts)
};

// NewQuest reads the first number without a check of its own and relies on this rule.
const DataTable<ChestRules> rules("tables/quest-chest.json", [](const ChestRules& table) {
    RequireData(!table.winsProgression.empty() && table.winsProgression[0] > 0,
                "a first number above 0 in \"winsProgression\"");
});

} // namespace

TurretModeQuestData FakeServerAPI::NewQuest(const CommanderInfo& player) const {
    const int wins = rules->winsProgression.at(0);
    // The fraction is dropped: a factor of 0.5 with 3 wins makes 1 box, not 2.
    const int boxes = static_cast<int>(rules->multyRewardParts * static_cast<float>(wins));
    const TurretModeQuestData::Chest chest{static_cast<float>(rules->baseGoldReward * wins),
                                           EarnedBox(OrvikRewardBox::QuestChest, boxes)};
    return {.lastCreate = The<Clock>().UtcNow(),
            .keyMode = {{"keyMode", player.Stats.FightsWin, rules->winsUnlockTurretMode}},
            .keyChest = {{{"keyChest", 0, wins}, chest}}};
}

Request<std::optional<TurretModeQuestData>> FakeServerAPI::QuestState(Text userID) {
    return GET(std::optional(NewQuest(Me(userID))));
}

Request<bool> FakeServerAPI::RewardQuestChest(Text userID) {
    auto& me = Me(userID);
    // The chest is copied because the quest it comes from is a temporary that is gone after this
    // line.
    const auto chest = *NewQuest(me).keyChest->chest;
    me.AddGold(static_cast<int>(chest.gold));
    me.AddParts(chest.parts);
    Save();
    return GET(true);
}

Request<ShipQuest> FakeServerAPI::LoadShipQuest() {
    return KeptOnDevice::Load(ShipQuest{"troop1", "troop2", "troop3", 1});
}

Request<bool> FakeServerAPI::UpShipQuest(const ShipQuest& shipQuest) {
    return KeptOnDevice::Store(shipQuest);
}

Request<QuestAward> FakeServerAPI::LoadQuestAward() {
    return KeptOnDevice::Load(QuestAward());
}
