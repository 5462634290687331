/*
 * Reads what can be built on the base page and fills in the amounts its panels show from the
 * battle's tables. Each level is first compared with the one before it in its chain, then each of
 * its parameters is looked up by the level's id and the parameter's kind.
 */
#include "naval/meta/BazaUpgradeData.h"

#include "engine/data/DataTable.h"
#include "naval/island/BazaData.h"
#include "settlement/construction/UpgradeChain.h"

namespace {

std::optional<float> AmountInBattle(const Tessaron::BazaData& battle, const std::string& id,
                                    const std::string& kindValue) {
    // Case is ignored because ids are spelled both ways: the page's levels say "Building1" where a
    // base is made with "building1".
    const auto isLevel = [&](const auto& kind) { return Strings::EqualsIgnoringCase(kind.id, id); };
    const auto* house = FindIf(battle.colonyHealthData.buildingsData, isLevel);
    const auto* cannon = FindIf(battle.cannonsData, isLevel);
    if (house && kindValue == "health")
        return house->healthData.maxAmount;
    if (house && kindValue == "people")
        return static_cast<float>(house->extendPeopleGenerate);
    if (cannon && kindValue == "health")
        return cannon->health.maxAmount;
    if (cannon && kindValue == "damage")
        return cannon->cannonData.sourceCannonball.cannonballData.mass;
    // Reached by an unknown id, and by a kind that does not fit it, such as "damage" of a house.
    // The caller turns it into a `DataError`.
    return {};
}

} // namespace

void BazaUpgradeData::Fields(FieldVisitor& v) {
    v.All("nameCannonRoot, nameBuildingRoot, settingsCamera, upgrades", nameCannonRoot, nameBuildingRoot,
          settingsCamera, upgrades);

    // The levels must have been read by now, as the loop changes them in place.
    const auto battle = Tessaron::IslandTables::Standard();
    for (auto& level : upgrades) {
        constexpr auto kindOf = &UpgradeInfoData::ParameterUpgradeData::kindValue;
        const auto* before = UpgradeChain(upgrades).Before(level.id);
        // Compared in order, so the same kinds in another order fail as well. The first level of a
        // chain has nothing before it and passes.
        RequireData(!before || std::ranges::equal(before->info, level.info, {}, kindOf, kindOf),
                    "the same kinds of \"info\" in " + level.id + " as in the level before");
        for (auto& parameter : level.info) {
            const auto amount = AmountInBattle(battle, level.id, parameter.kindValue);
            RequireData(amount.has_value(),
                        "a \"" + parameter.kindValue + "\" of " + level.id + " in the battle's tables");
            // Cannons grow by a factor of 1.4, so a health of 100 would become 140, 196 and then
            // 274.4, which is shown as 274.
            parameter.amount = std::round(*amount);
        }
    }
}
