/*
 * Plays one side of the naval battle through routines that act and wait in turn.
 * `DeffenceBaseTask` looks for threats to the beach and answers them one by one through `Meet`,
 * `AttackBeachTask` sends out one wave of ships, and `PickupBattleBonus` fetches bonuses. All of
 * them buy from the same `player`. The defence sets `dangerouseForBeach`, and while it is set an
 * attack chooses no new ship and stops waiting for a price.
 */
#include "naval/combat/bot/BattlePlayerAI.h"

#include "battle/mode/pickups/BattleBonus.h"
#include "engine/time/Waits.h"
#include "naval/combat/bot/AttackWave.h"
#include "player/ShipKind.h"

namespace Tessaron {

namespace {

constexpr float fewestPeopleToDefend = 50;
constexpr double secondsToNotice = 1, secondsOfAMoment = 0.3, secondsOfSaving = 0.5, patience = 2;

/// How far from the middle of the beach a wave sets out, in shares of its half width.
constexpr std::array<Vec2, 5> bandsOfWaves{
    {{0.5f, 0.7f}, {0.9f, 0.95f}, {0, 0.15f}, {0.25f, 0.5f}, {0.9f, 0.95f}}};

} // namespace

BattlePlayerAI::BattlePlayerAI(BattlePlayerAIData data, Ref<BattlePlayer> side)
    : StagedOpponent(std::move(data), side), habits(Temperament::Draw(side->Rank, The<Random>())),
      player(side), lookout(side) {}

Routine BattlePlayerAI::DeffenceBaseTask() {
    while (true) {
        const auto threats = lookout.ShipDangerousMyBeach();
        // The mortars of the second list only raise the flag, while the round below meets
        // `threats` alone.
        dangerouseForBeach = !threats.empty() || !lookout.MortarDangerousMyBeach().empty();
        if (!dangerouseForBeach || player->People->Amount() < fewestPeopleToDefend) {
            co_await GameSeconds(dangerouseForBeach ? secondsOfSaving : secondsToNotice);
            continue;
        }
        // `secondsWaited` is reset for each round and not for each threat, so the answers of a
        // round share one `patience`.
        secondsWaited = 0;
        roundIsOver = false;
        // The list dates from before the waits inside `Meet`, hence the look at whether a threat
        // still lives.
        for (const auto& threat : threats)
            if (!roundIsOver && Lookout::Lives(threat))
                co_await Meet(threat);
        co_await GameSeconds(waitOneSec);
    }
}

Routine BattlePlayerAI::Meet(Ref<IShip> threat) {
    using Manner = DefenceAnswer::Manner;
    const Vec3 noticedAt = Lookout::PlaceOf(threat);
    const int defenderNear = lookout.OwnNear(noticedAt, 2);
    co_await GameSeconds(defenderNear < 2 ? secondsToNotice : 0.2);
    if (defenderNear >= 2 || !Lookout::Lives(threat))
        co_return;

    const DefenceChoice choice{*player, lookout, habits, The<Random>(), threat, defenderNear};
    auto answer = choice.Choose();
    if (!answer)
        co_return;
    const bool patient = answer->manner == Manner::Patient || answer->manner == Manner::PatientBomb;
    if (answer->manner == Manner::AfterAMoment)
        co_await GameSeconds(secondsOfAMoment);
    else if (patient)
        co_await SaveUpFor(answer->kind, threat, answer->manner == Manner::PatientBomb);
    if (!Lookout::Lives(threat))
        co_return;
    const float toTheBeach = std::abs(Lookout::PlaceOf(threat).z - lookout.Beach().center.z);
    // A patient answer that is still unpaid is given up while the threat is farther from the beach
    // than `triesUnpaidWithin`. Nearer than that, the purchase is tried all the same.
    if (patient && !player->CanBuyShip(answer->kind) && toTheBeach > answer->triesUnpaidWithin)
        co_return;

    if (answer->manner == Manner::Bomb || answer->manner == Manner::PatientBomb) {
        // Bombs go to the x where the threat was first noticed, and leave `roundIsOver` alone, so
        // the next threat is met too.
        player->BuyShip(answer->kind, LaunchPoint(noticedAt.x, ShipsBuider::WalkAreaShip(answer->kind)));
        co_return;
    }
    if (patient)
        answer->offsets = {choice.PatientOffset(answer->kind)};
    // `LaunchBeside` has to stand first: behind `endsRound` it would be skipped for answers that
    // do not end the round.
    roundIsOver = LaunchBeside(threat, *answer) && answer->endsRound;
}

Routine BattlePlayerAI::SaveUpFor(std::string kind, Ref<IShip> threat, bool eagerly) {
    while (!player->CanBuyShip(kind) && Lookout::Lives(threat)) {
        co_await GameSeconds(eagerly ? 0 : secondsOfSaving);
        secondsWaited += eagerly ? The<Clock>().Delta() : secondsOfSaving;
        // From 0 and in steps of 0.5 the sum reaches 2 after four waits and passes it with the
        // fifth, which ends the saving.
        if (secondsWaited > patience)
            break;
    }
}

bool BattlePlayerAI::LaunchBeside(const Ref<IShip>& threat, const DefenceAnswer& answer) {
    for (const float offset : answer.offsets)
        if (const auto point =
                lookout.PositionForRespawn(threat, offset, BattlePlayer::WalkShip(answer.kind))) {
            player->BuyShip(answer.kind, *point);
            return true;
        }
    return false;
}

// On a full beach the ship appears in the middle.
Vec3 BattlePlayerAI::LaunchPoint(float x, Vec3 size) const {
    const Vec3 middle = lookout.Beach().center;
    return lookout.FindFreePositionForRespawn({x, middle.y, middle.z}, size).value_or(Math::zero);
}

Routine BattlePlayerAI::AttackBeachTask(int countShip) {
    constexpr float jitter = 0.05f, berthOfKamikaze = 3;
    const Vec2 band = The<Random>().Pick(bandsOfWaves);
    AttackWave wave(player, habits, GetRandomSpawnXOffset(lookout.Beach(), band.x, band.y));

    // The wait is part of the loop's step so that each `continue` passes through it. Otherwise a
    // beach in danger would keep the loop spinning without a pause.
    for (bool done = false; !done; co_await GameSeconds(waitOneSec)) {
        if (dangerouseForBeach)
            continue;
        const auto kind = wave.ChooseKind();
        if ((done = !kind))
            continue;
        co_await WaitForPrice(*kind, wave);
        if (!player->CanBuyShip(*kind))
            continue;

        const Vec3 point =
            LaunchPoint(wave.LaunchX() + The<Random>().Range(-jitter, jitter), BattlePlayer::WalkShip(*kind));
        if (lookout.OwnNear(point, berthOfKamikaze, {ShipKind::kamikaze}) > 0)
            continue;
        if (Lookout::IsZoneTower(point)) {
            co_await GameSeconds(waitOneSec);
            // A point that lies in a tower's zone at the second look too ends the wave.
            if (Lookout::IsZoneTower(point))
                co_return;
        }
        // A ship that is refused counts all the same.
        player->BuyShip(*kind, point);
        // The count must hit exactly 0, so `countShip` has to start at 1 or more.
        done = --countShip == 0;
    }
}

Routine BattlePlayerAI::WaitForPrice(std::string kind, AttackWave wave) {
    constexpr int mostWaits = 3;
    constexpr float hopelessShare = 0.2f;
    for (int waits = 0; waits < mostWaits && !player->CanBuyShip(kind) && !dangerouseForBeach; ++waits) {
        // The choice ignored flanking ships within 3 of the beach, but here they count too.
        if (kind == ShipKind::linkor && wave.IsFlanked())
            break;
        co_await GameSeconds(secondsOfSaving);
        // At a price of 100, fewer than 20 people after a wait end it early.
        if (player->People->Amount() < player->CostShip(kind) * hopelessShare)
            break;
    }
}

Routine BattlePlayerAI::PickupBattleBonus() {
    using namespace ShipKind;
    constexpr float widthOfCourse = 0.5f;
    constexpr double secondsOfLook = 2;
    constexpr std::array fetchers{ram, frig, linkor, pyro, shun};
    while (true) {
        // Gathered before any purchase, because the waits below let the battlefield change.
        std::vector<Vec3> unclaimed;
        for (const auto& bonus : ViewBattlefield::Bonus()) {
            const Vec3 at = bonus->Transform()->Position();
            const auto heads = [&](const auto& ship) {
                return std::abs(Lookout::PlaceOf(ship).x - at.x) < widthOfCourse;
            };
            if (std::ranges::none_of(ViewBattlefield::Ships(), heads))
                unclaimed.push_back(at);
        }
        // The order of `fetchers` is the preference: the first that can be paid for is bought. If
        // none can, the bonus is left until the next look.
        for (const Vec3 at : unclaimed)
            if (const auto* kind =
                    FindIf(fetchers, [&](const char* each) { return player->CanBuyShip(each); })) {
                player->BuyShip(*kind, at);
                co_await GameSeconds(secondsOfLook);
            }
        co_await GameSeconds(secondsOfLook);
    }
}

} // namespace Tessaron
