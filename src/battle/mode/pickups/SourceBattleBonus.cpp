/*
 * Makes pickups of a random kind at random places around a point and owns each until its
 * onRelease, whose handler erases it from the list.
 */
#include "battle/mode/pickups/SourceBattleBonus.h"

#include "engine/core/Random.h"

namespace {

using enum BattleBonus::BonusKind;

// One index picks both the kind here and the template in bonusModel, so the two orders must match.
constexpr std::array kinds{Defense, Capture, Attack};

} // namespace

SourceBattleBonus::SourceBattleBonus(const Ref<Node>& point, SourceBattleBonusData given,
                                     std::vector<Ref<Node>> bonusModel)
    : data(std::move(given)), spawnArea(1, data.spawnAreaCircle, point), bonusModel(std::move(bonusModel)) {}

Ref<BattleBonus> SourceBattleBonus::Spawn() {
    if (bonusModel.empty())
        return {};
    const Vec3 place = spawnArea.GetPointRandom();
    // The smaller size is the bound: of five templates the last two are never used.
    const int index = The<Random>().Range(0, static_cast<int>(std::min(bonusModel.size(), kinds.size())));
    lastBonus =
        bonuses.emplace_back(Make<BattleBonus>(Make<BattleBonusRender>(bonusModel[index]), data.bonusData,
                                               Side::None, kinds[index], PerkOf(kinds[index])));
    // The captured address is only compared, never followed. The handler is attached before
    // Activate starts the timer.
    lastBonus->onRelease.Add(*this, [this, gone = lastBonus.Get()] {
        std::erase_if(bonuses, [gone](const auto& bonus) { return bonus.get() == gone; });
    });
    lastBonus->Activate(place);
    return lastBonus;
}

PerkData SourceBattleBonus::PerkOf(BattleBonus::BonusKind kind) const {
    // Each list needs at least one entry, since at(0) throws on an empty one.
    if (kind == Defense)
        return data.immortalityPerkData.at(0);
    if (kind == Capture)
        return data.disasterPerkData.at(0);
    return data.damagePerkData.at(0);
}
