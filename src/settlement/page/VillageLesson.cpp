/*
 * Holds the table of what the village teaches and works out where a player stands in it. The save
 * has only a stage and a step: `After` gives the pair that closes a row, `IsOver` compares the
 * save with it, and `Next` takes the first row that is neither closed nor done according to the
 * save. The rows' `canBeDone` and `isDone` ask the live village, while `wasDone` and `CanCome`
 * make do with the save and the player's data, so they also work while the page is closed.
 */
#include "settlement/page/VillageLesson.h"

#include "engine/data/DataCheck.h"
#include "engine/scene/Templates.h"
#include "player/WallKind.h"
#include "screens/tips/Dialogue.h"
#include "settlement/buildings/castle/Castle.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/storages/Storage.h"
#include "settlement/buildings/workshops/CutBlock.h"
#include "settlement/buildings/workshops/Field.h"
#include "settlement/buildings/workshops/Mill.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/state/SettlementManager.h"
#include "settlement/walls/ColonyUpgrade.h"
#include "settlement/walls/SlotWallRender.h"

namespace {

using Village = VillageLesson::Village;

constexpr int goldForFirstWall = 400;
constexpr double secondsToReadHowLongItTakes = 6, secondsOfPraise = 3;

bool HasFreeHands(Village village) {
    return !village.unitSpawner->FreeCitizens().empty();
}
bool CanRecruit(Village village) {
    return village.castle->CanRecruit();
}
bool IsRecruiting(Village village) {
    return village.castle->state->recruiting > 0;
}
// A running recruitment counts as well as an army of more than one. The later lesson at stage 2,
// step 3 uses `IsRecruiting` instead, so an army from earlier does not settle it.
bool HasRecruited(Village village) {
    return IsRecruiting(village) || village.player->ArmySettlementHex() > 1;
}
// Needs the gold and at least one slot that takes a build. Without either, the stage goes on
// without this lesson.
bool CanBuildFirstWall(Village village) {
    const auto& walls = *village.wallsUpgrade;
    return village.CanPay(goldForFirstWall) &&
           std::ranges::any_of(walls.Slots(), [&](const auto& slot) { return walls.CanBuild(*slot); });
}
// True from the start of the build, not from its end; the steps of `StepsOfFirstWall` go with the
// player from there.
bool HasBegunWall(Village village) {
    return village.wallsUpgrade->CountWall() > 0 || village.wallsUpgrade->IsUpgrading();
}
bool HasFarmer(Village village) {
    return village.fieldGrain->HasWorkers();
}
bool HasMiller(Village village) {
    return village.mill->HasWorkers();
}
bool HasWoodcutter(Village village) {
    return village.cutblock->HasWorkers();
}
// Reads the workers from the saved record, so that `Next` can pass over the lesson without a live
// village. The parameter is a pointer to the workshop's member, and that workshop must not be
// null.
template <auto workshop> bool HadWorkers(const SettlementManagerState& village) {
    return !(village.*workshop)->recruitedWorkers.empty();
}
// Whoever has just called a settler knows how, and the hand would point at a house that takes no tap.
bool HasRoom(Village village) {
    return !village.IsFull();
}
bool HasCalledSettler(Village village) {
    return std::ranges::any_of(village.houses, &House::IsProduction);
}
bool CanEnlargeStorage(Village village) {
    return village.breadStorage->CanUpgrade();
}

/// From the panel on which the first wall is built until it stands.
std::vector<TutorialStep> StepsOfFirstWall(Village village) {
    const auto walls = village.wallsUpgrade;
    // Once a wall stands there is nothing left to tell, and the praise would otherwise come at
    // once.
    if (walls->CountWall() > 0)
        return {};
    // The conditions are asked after this function has returned, so they hold `walls` by value.
    // `CountWall() == 0` keeps the first two tips to the first wall, and the third waits until it
    // stands.
    return {
        {.tip = "Tip.Build",
         .canBeDone = [=] { return walls->OffersBuild() && walls->CountWall() == 0; },
         .delay = 0},
        {.tip = "Tip.Boost",
         .canBeDone = [=] { return walls->IsUpgrading() && walls->CountWall() == 0 && walls->ShowsPanel(); },
         .delay = 1.5,
         .seconds = secondsToReadHowLongItTakes},
        {.tip = "Tip.CompleteBuild",
         .canBeDone = [=] { return walls->CountWall() > 0; },
         .delay = 0,
         .seconds = secondsOfPraise}};
}

// Steps are sort keys and may have gaps: 1.15 follows 1.4, and 3.2 is the first of its stage. A
// row without `canBeDone` can be done at any time, and one without `isDone` is never found done by
// looking at the village.
constexpr VillageLesson lessons[]{
    {.at = {1, 1}, .metric = 11, .isReportedLate = true},
    {.at = {1, 3},
     .metric = 12,
     .isReportedLate = true,
     .canBeDone = CanBuildFirstWall,
     .isDone = HasBegunWall,
     .isLasting = true,
     .darkens = true,
     .delay = 1,
     .sequel = StepsOfFirstWall},
    {.at = {1, 4}, .metric = 13, .canBeDone = CanRecruit, .isDone = HasRecruited, .delay = 2},
    {.at = {1, 15},
     .canBeDone = HasFreeHands,
     .isDone = HasFarmer,
     .isLasting = true,
     .isExtra = true,
     .delay = 1},
    {.at = {2, 1},
     .metric = 14,
     .canBeDone = HasFreeHands,
     .isDone = HasMiller,
     .wasDone = HadWorkers<&SettlementManagerState::mill>,
     .isLasting = true},
    {.at = {2, 2},
     .metric = 15,
     .canBeDone = HasFreeHands,
     .isDone = HasWoodcutter,
     .wasDone = HadWorkers<&SettlementManagerState::cutblock>,
     .isLasting = true},
    {.at = {2, 3}, .metric = 16, .bread = 4, .canBeDone = CanRecruit, .isDone = IsRecruiting, .delay = 1},
    {.at = {2, 4}, .metric = 17, .canBeDone = HasRoom, .isDone = HasCalledSettler, .delay = 2},
    {.at = {3, 2}, .metric = 18, .bread = 5, .delay = 2},
    {.at = {3, 3}, .metric = 19, .delay = 2},
    {.at = {3, 4}, .metric = 20, .gold = 200, .canBeDone = CanEnlargeStorage, .delay = 2},
    {.at = {3, 5}, .metric = 21, .delay = 2}};

// `Next` and `After` take the first row that fits. A row out of place would make a lesson come too
// early or close with the wrong pair, so the build stops instead.
static_assert(std::ranges::is_sorted(lessons, {}, &VillageLesson::at));

/// Each lesson has its tips in the page, and the page has no others.
const DataKind pageOfTips("templates/screens/BazaUpgrade.json", [](const std::string&) {
    // Starts with the tags of all tips in the page; each lesson then strikes out its own. A failed
    // `erase` means a lesson without a tip, and what is left at the end are tips without a lesson.
    std::set<std::string> unheard;
    for (const auto& tip :
         The<Templates>().Get("screens/BazaUpgrade")->GetAllInChildren<Dialogue>(Among::All))
        unheard.insert(tip->tag);
    // Every row needs the newcomer's tip, and a row that darkens also needs the bright one: twelve
    // rows, one of them darkening, make thirteen tags.
    for (const auto& lesson : lessons)
        for (const bool isNewcomer : {true, false})
            if (const auto tag = lesson.TipFor(isNewcomer); isNewcomer || lesson.darkens)
                RequireData(unheard.erase(tag) > 0, fmt::format("a tip with the tag \"{}\"", tag));
    RequireData(unheard.empty(), fmt::format("a lesson for each tip, also for {}", fmt::join(unheard, ", ")));
});

} // namespace

std::span<const VillageLesson> VillageLesson::All() {
    return lessons;
}

// With a save at (2, 0) and workers already in the mill, 2.1 is passed over and 2.2 comes next,
// unless the cutblock has had workers too.
const VillageLesson* VillageLesson::Next(const SettlementManagerState& village) {
    return FindIf(lessons,
                  [&](const auto& lesson) { return !lesson.IsOver(village) && !lesson.wasDone(village); });
}

std::string VillageLesson::Name() const {
    return fmt::format("stage{}.step{}", at.first, at.second);
}

// The result has to match the tags in the page letter for letter, including the spelling of the
// prefix. For 1.3 and a player who is no newcomer it is "tutrialSattlement.stage1.step3.bright".
std::string VillageLesson::TipFor(bool isNewcomer) const {
    return fmt::format("tutrialSattlement.{}{}", Name(), darkens && !isNewcomer ? ".bright" : "");
}

// Takes the step just before the next row that is no extra, or the start of the next stage if this
// one has no such row left. So 1.1 gives (1, 2), because 1.3 follows; 1.4 passes over the extra
// 1.15 and gives (2, 0); and 3.5, the last, gives (4, 0).
VillageLesson::Progress VillageLesson::After() const {
    const auto* next = FindIf(lessons, [this](const auto& other) { return other.at > at && !other.isExtra; });
    return next && next->at.first == at.first ? Progress(at.first, next->at.second - 1)
                                              : Progress(at.first + 1, 0);
}

// Pairs compare by stage first and then by step. The extra 1.15 has the same `After` as 1.4, so
// both are over at the same moment.
bool VillageLesson::IsOver(const SettlementManagerState& village) const {
    return Progress(village.stageTutorialComplete, village.stepTutorialComplete) >= After();
}

// `bread` and `gold` are lower bounds, so 2.3 comes with 4 bread but not with 3. A first wall
// under way holds back every lesson, whatever the stocks are.
bool VillageLesson::CanCome(const SettlementManagerState& village, const CommanderInfo& player) const {
    return village.breadStorage->currentBread >= bread && player.MoneyPoint >= gold &&
           !IsFirstWallUnderWay(player);
}

bool IsFirstWallUnderWay(const CommanderInfo& player) {
    const auto& places = player.Baza.Structures;
    const auto isUnderWay = [](const auto& place) {
        const auto& build = place.upgrade;
        // A place without a build is not under way, and neither is one whose time has run out: a
        // build of 60 seconds stops counting exactly 60 seconds after its start.
        return build &&
               build->timeStart + TimeSpan::FromSeconds(build->totalDurationSeconds) > The<Clock>().UtcNow();
    };
    // `Find` serves as the test of each structure's id, so one known wall is enough to make this
    // false, even while another is being built.
    return std::ranges::none_of(places, &WallKind::Find, &BazaInfo::Structure::id) &&
           std::ranges::any_of(places, isUnderWay);
}
