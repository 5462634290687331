/*
 * Decides which enemies near the field need an answer, and buys it. `DefenceBaseTask` keeps
 * looking, sets `dangerouseForBeach` to hold the attack back, and hands the threats to `Sweep`,
 * which sorts them by distance from the beach and turns to the farther ones only when none is
 * close. An answer runs from `Assess` through a choice of kind to `Place`, which buys. Game time
 * passes between these steps, so an enemy may die meanwhile; the routines own their lists and test
 * `Alive` as they go.
 */
#include "battle/ai/OrvikBattlePlayerAI.h"
#include "battle/sides/OrvikBattlePlayer.h"
#include "battle/troops/ITroop.h"
#include "engine/physics/Collider.h"
#include "engine/time/Waits.h"

namespace {

using Troops = std::vector<Ref<ITroop>>;

constexpr float fieldWidening = 1.8f;
constexpr float laneTolerance = 0.1f, laneDistance = 1.5f;
constexpr float closeDistance = 2.2f, lineDistance = 3;
/// Nearer to the beach than this an enemy is of high danger.
constexpr float dangerDistance = 1;
constexpr int enoughDefenders = 2;
constexpr float leastPeople = 50;
constexpr double pauseWithoutThreat = 1, defencePauseWithoutPeople = 0.5, longLook = 0.2, shortLook = 0.1;

bool Alive(const Ref<ITroop>& troop) {
    return troop && !troop->IsDie();
}

Vec3 Where(const ITroop& troop) {
    return troop.Transform()->Position();
}

// Squads share a lane when their x differ by less than 0.1; `within` then limits the full
// distance. With the default only the lane matters, so an own squad that the enemy has already
// passed still counts.
bool Faces(const ITroop& own, const ITroop& enemy, float within = std::numeric_limits<float>::infinity()) {
    return std::abs(Where(own).x - Where(enemy).x) < laneTolerance &&
           glm::distance(Where(own), Where(enemy)) < within;
}

template <class Test> int CountOwn(const OrvikBattlePlayer& player, Test test) {
    return static_cast<int>(std::ranges::count_if(player.View.Troops(player.Side),
                                                  [&](const Ref<ITroop>& own) { return test(*own); }));
}

} // namespace

Troops OrvikBattlePlayerAI::TroopThreateningMyBase() const {
    const auto& view = player->View;
    Bounds field =
        (player->Side == Side::First ? view.FieldSide1 : view.FieldSide2)->Get<Collider>()->WorldBounds();
    // Stretches the field about its centre, so enemies count before they set foot on it: a half
    // length of 2 would become 3.6.
    field.extents.z *= fieldWidening;

    auto threats = view.Troops(Opponent(player->Side));
    std::erase_if(threats, [&](const Ref<ITroop>& enemy) {
        const auto blocks = [&](const ITroop& own) {
            return TroopKind::Of(own.Kind()).blocksLane && Faces(own, *enemy);
        };
        return !field.Contains(Where(*enemy)) || CountOwn(*player, blocks) > 0;
    });
    return threats;
}

Troops OrvikBattlePlayerAI::FindTroopsForArcherSupport() const {
    auto uncovered = player->View.Troops(player->Side);
    std::erase_if(uncovered, [&](const Ref<ITroop>& squad) {
        const auto& kind = TroopKind::Of(squad->Kind());
        const auto covers = [&](const ITroop& own) {
            return TroopKind::Of(own.Kind()).covers && Faces(own, *squad);
        };
        return !(kind.blocksLane || kind.holdsTheLine) || CountOwn(*player, covers) > 0;
    });
    return uncovered;
}

const TroopRecord* OrvikBattlePlayerAI::Cover() const {
    return FindIf(TroopKind::All(), [this](const auto& kind) { return kind.covers && CanSend(kind.id); });
}

int OrvikBattlePlayerAI::CloseDefenders(const ITroop& enemy) const {
    return CountOwn(*player, [&](const ITroop& own) { return Faces(own, enemy, closeDistance); });
}

int OrvikBattlePlayerAI::LineDefenders(const ITroop& enemy) const {
    return CountOwn(*player, [&](const ITroop& own) {
        const auto& kind = TroopKind::Of(own.Kind());
        // A kind that holds the line counts from any lane, a blocker only in the enemy's lane and
        // nearer than 3.
        return kind.holdsTheLine || (kind.blocksLane && Faces(own, enemy, lineDistance));
    });
}

Routine OrvikBattlePlayerAI::DefenceBaseTask() {
    while (true) {
        auto threats = TroopThreateningMyBase();
        dangerouseForBeach = !threats.empty();
        if (threats.empty()) {
            co_await GameSeconds(pauseWithoutThreat);
        } else if (player->People->Amount() < leastPeople) {
            // The flag stays set during this pause, so the attack does not spend the people that
            // the defence is short of.
            co_await GameSeconds(defencePauseWithoutPeople);
        } else {
            co_await Sweep(std::move(threats));
            co_await GameSeconds(waitOneSec);
        }
    }
}

Routine OrvikBattlePlayerAI::Sweep(Troops threats) {
    Troops hiDangerous, midDangerous;
    for (const auto& enemy : threats) {
        if (!Alive(enemy))
            continue;
        // An enemy with two defenders close by is left out of this sweep, but looking at it still
        // costs 0.2 seconds.
        if (CloseDefenders(*enemy) >= enoughDefenders)
            co_await GameSeconds(longLook);
        else
            (Assess(enemy).distanceToColony < dangerDistance ? hiDangerous : midDangerous).push_back(enemy);
    }
    if (!hiDangerous.empty()) {
        co_await AnswerHighDanger(hiDangerous);
    } else {
        co_await AnswerMiddleDanger(midDangerous);
        // Follows the answers, so that squads they have just bought can count towards the two
        // defenders that support requires.
        co_await SupportWithArchers(midDangerous);
    }
}

Routine OrvikBattlePlayerAI::AnswerHighDanger(Troops enemies) {
    for (const auto& enemy : enemies) {
        if (!Alive(enemy))
            continue;
        // Taken before the pause, so the answer is aimed at where the enemy stood 0.2 seconds
        // earlier.
        const Threat threat = Assess(enemy);
        co_await GameSeconds(longLook);
        // Passing 0 defenders means that `onlyUnopposed` rules out nothing at the beach.
        Answer(threat, &TroopRecord::answersAtBeach, 0);
    }
}

Routine OrvikBattlePlayerAI::AnswerMiddleDanger(Troops enemies) {
    for (const auto& enemy : enemies) {
        if (!Alive(enemy))
            continue;
        const Threat threat = Assess(enemy);
        // This one count sets the pause, decides whether to answer at all, and limits the choice
        // of answer; defenders that arrive during the pause are not noticed.
        const int defenderNear = CloseDefenders(*enemy);
        co_await GameSeconds(defenderNear >= enoughDefenders ? longLook : shortLook);
        if (defenderNear < enoughDefenders)
            Answer(threat, &TroopRecord::answersOnTheWay, defenderNear);
    }
}

Routine OrvikBattlePlayerAI::SupportWithArchers(Troops enemies) {
    for (const auto& enemy : enemies) {
        if (!Alive(enemy))
            continue;
        const Threat threat = Assess(enemy);
        const bool covered = LineDefenders(*enemy) >= enoughDefenders;
        co_await GameSeconds(shortLook);
        // The cover is looked up after the pause, because the attack may have spent people in the
        // meantime or the cards may have changed.
        if (const auto* cover = Cover(); cover && covered && threat.distanceToColony > dangerDistance)
            Place({cover->id}, threat);
    }
}

OrvikBattlePlayerAI::Threat OrvikBattlePlayerAI::Assess(const Ref<ITroop>& enemy) const {
    const Bounds baseZone = Beach()->Get<Collider>()->WorldBounds();
    // The distance is measured along z only: with the beach at z 3, an enemy at 2.6 is 0.4 away
    // and of high danger, one at 1 is 2 away and of middle danger.
    return {enemy, GetCheckPosition(*enemy, baseZone.center.z),
            std::abs(Beach()->Position().z - Where(*enemy).z)};
}

void OrvikBattlePlayerAI::Answer(const Threat& threat, Answers answers, int defenderNear) {
    if (!Alive(threat.enemy))
        return;
    // Near the beach a covering kind goes before the enemy's own list of answers. This also
    // catches an enemy that was sorted as middle danger and has come closer since.
    if (const auto* cover = Cover(); cover && threat.distanceToColony < dangerDistance)
        return Place({.kind = cover->id, .besideToo = true}, threat);
    // The first answer that passes wins, so the order of the list is the order of preference. With
    // one defender near, those marked `onlyUnopposed` are skipped.
    for (const auto& answer : TroopKind::Of(threat.enemy->Kind()).*answers)
        if (CanSend(answer.kind) && !(answer.onlyUnopposed && defenderNear > 0))
            return Place(answer, threat);
}

void OrvikBattlePlayerAI::Place(const TroopRecord::Answer& answer, const Threat& threat) {
    // For an enemy at x 0.75 the search starts at 0.75, then at -0.75, then at 2.25, which are the
    // neighbouring lanes.
    for (const float offset : {0.f, laneDistance, -laneDistance}) {
        const auto place = PositionForRespawn(threat, offset, player->WalkTroop(answer.kind));
        if (place)
            player->BuyTroop(answer.kind, *place);
        // A place that was found ends the search even if the purchase was refused.
        if (place || !answer.besideToo)
            return;
    }
}
