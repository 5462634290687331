/*
 * Runs the building of walls, with the state of each build kept in the player's profile. A
 * purchase sets an upgrade with its start and length, and it ends either by a boost paid in gold
 * or by a status call once its time is over. Each change marks a save, and callers tell the
 * outcomes apart by the reply text.
 */
#include "player/local/FakeServerAPI.h"

#include "engine/core/Globals.h"
#include "engine/core/Strings.h"
#include "player/WallKind.h"

namespace {

/// The share of the full price that is left of the time.
int BoostCost(const BazaInfo::Upgrade& build, int price, DateTime now) {
    // With 100 seconds in all, 25 gone and a price of 40, 75 are left and the cost is 30. The
    // start is cut to its whole second, and the cast drops fractions of gold.
    const double total = build.totalDurationSeconds;
    const auto start = build.timeStart - TimeSpan{build.timeStart.ticks % TimeSpan::ticksPerSecond};
    const double remaining = total - (now - start).TotalSeconds();
    return remaining <= 0 ? 0 : static_cast<int>(std::min<double>(INT32_MAX, remaining / total * price));
}

// A second early, so that a countdown that shows zero is never told to wait.
bool IsDue(const BazaInfo::Structure& structure) {
    // A build of 60 seconds is due from second 59.
    const auto& build = structure.upgrade;
    return build &&
           (The<Clock>().UtcNow() - build->timeStart).TotalSeconds() >= build->totalDurationSeconds - 1;
}

void Complete(BazaInfo::Structure& structure) {
    // The id has to be taken first, as reset destroys the upgrade that holds it.
    structure.id = structure.upgrade->id;
    structure.upgrade.reset();
}

} // namespace

FakeServerAPI::BuildTerms FakeServerAPI::TermsOf(Text idStructure) const {
    const auto& kind = WallKind::Named(Strings::ToLower(idStructure));
    return {kind.id, kind.buildSeconds, kind.boostPrice};
}

Ref<RoutineTask> FakeServerAPI::BuyUpgradeForBaza(Text, Text idUpgradeStructure, int place,
                                                  Reply<std::string> callback) {
    auto& me = Me();
    const auto terms = TermsOf(idUpgradeStructure);
    if (!me.Baza.At(place))
        me.Baza.Structures.push_back({.place = place});
    // Looked up again after push_back, which may have moved the structures. A build already
    // running at this place is replaced.
    me.Baza.At(place)->upgrade =
        BazaInfo::Upgrade{terms.id, The<Clock>().UtcNow(), static_cast<float>(terms.seconds)};
    ++me.Stats.BazaUpgradesStart;
    Save();
    return callback.From(GET("Ok"));
}

Ref<RoutineTask> FakeServerAPI::BoostUpgrade(Text, int place, Reply<std::string> callback) {
    auto& me = Me();
    auto* structure = me.Baza.At(place);
    if (!structure || !structure->upgrade)
        return callback.From(GET("No Upgrade"));
    const auto& build = *structure->upgrade;
    const int cost = BoostCost(build, TermsOf(build.id).boostPrice, The<Clock>().UtcNow());
    if (me.MoneyPoint < cost)
        return callback.From(GET("NoMoney"));

    me.MoneyPoint -= cost;
    Complete(*structure);
    ++me.Stats.BazaUpgradesUseBoost;
    Save();
    return callback.From(GET("Ok"));
}

Ref<RoutineTask> FakeServerAPI::StatusUpgrades(Text, Reply<std::string> callback) {
    // Completes one wall for each call, the first that is due; the others wait for further calls.
    auto* due = FindIf(Me().Baza.Structures, IsDue);
    if (!due)
        return callback.From(GET("No"));
    Complete(*due);
    ++Me().Stats.BazaUpgradesFinish;
    Save();
    return callback.From(GET("Ok"));
}
