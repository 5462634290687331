/*
 * Picks a kind of ship, its offsets and a manner of launching against one enemy, by the group that
 * the enemy belongs to and by dice, so the same scene can give different answers. The groups are
 * tried in order of preference, and the search against gun ships can fall through to the one for
 * other ships. Against landers only a ship that can be paid for at once is named; elsewhere the
 * answer may be one that the caller still has to save up for. An empty answer means that this
 * enemy is left alone.
 */
#include "naval/combat/bot/DefenceChoice.h"

#include "naval/ships/kinds/ShipLinkor.h"
#include "player/ShipKind.h"

namespace Tessaron {

namespace {

using namespace ShipKind;
using Manner = DefenceAnswer::Manner;

// The offsets stay empty, since PatientOffset supplies one later.
DefenceAnswer Patiently(const char* kind) {
    return {.kind = kind, .manner = Manner::Patient};
}

// The left side is tried first: with a distance of 1.5 and an enemy at x 3, the launch is at 1.5,
// or at 4.5 if there is no room.
DefenceAnswer Alongside(const char* kind, float distance, Manner manner = Manner::AtOnce) {
    return {kind, {distance, -distance}, manner};
}

} // namespace

DefenceChoice::Answer DefenceChoice::Choose() const {
    if (ThreatIs({occupier, ironclad, corvette, mortar}))
        return AgainstLander();
    return ThreatIs({frig, linkor, ram}) ? AgainstGunShip() : AgainstOthers();
}

// A lander is left alone until it is near the beach, unless there are people to spare.
DefenceChoice::Answer DefenceChoice::AgainstLander() const {
    constexpr float nearTheBeach = 2.5f, peopleToSpare = 300;
    const bool dangerous =
        std::abs(Lookout::PlaceOf(threat).z - lookout.Beach().center.z) < nearTheBeach || ThreatIs({mortar});
    if (!dangerous && player.People->Amount() < peopleToSpare)
        return {};

    // A single roll splits the whole list, so a ram or shun and a pyro or boarding are never
    // weighed against each other in one call. The kinds after them are open to both halves.
    const bool headOn = Roll() >= 50, alone = defenderNear == 0;
    if (headOn && !ThreatIs({corvette}) && CanSend(ram))
        return DefenceAnswer{ram, {0}};
    if (!headOn && CanSend(pyro))
        return Roll() > 20 || !ThreatIs({occupier, ironclad}) ? Alongside(pyro, 1.5f)
                                                              : DefenceAnswer{pyro, {0}};
    // With no friend beside the enemy, a kamikaze in the fleet keeps the shun back, even while it
    // cannot be paid for.
    if (headOn && CanSend(shun) && !(alone && Has(kamikaze)))
        return DefenceAnswer{shun, {0}};
    if (!headOn && CanSend(boarding))
        return Alongside(boarding, 1.5f);
    if (alone && CanSend(kamikaze))
        return DefenceAnswer{kamikaze, {0}};
    if (CanSend(frig))
        return Alongside(frig, 1.5f);
    if (CanSend(linkor))
        return DefenceAnswer{linkor, {Spread(habits.linkorCondition.baseData)}};
    if (CanSend(corvette))
        return DefenceAnswer{corvette, {Spread(habits.shunCondition.baseData)}};
    return {};
}

// One time in five it answers gun with gun.
DefenceChoice::Answer DefenceChoice::AgainstGunShip() const {
    if (Roll() >= 20 || Has(mortar) || !(Has(linkor) || Has(frig) || Has(ram)))
        return CloseInOnGunShip();
    if (Misses(frig))
        return Patiently(frig);
    if (Misses(linkor))
        return Patiently(linkor);
    if (!ThreatIs({ram}) && Misses(ram))
        return DefenceAnswer{.kind = ram, .manner = Manner::Patient, .triesUnpaidWithin = 1.9f};
    return AgainstOthers();
}

DefenceChoice::Answer DefenceChoice::CloseInOnGunShip() const {
    if (Misses(boarding))
        return Patiently(boarding);

    const Bounds blast{Lookout::PlaceOf(threat) - Math::forward * lookout.Beach().center.z, {1.75f, 2, 2.5f}};
    const bool sparesFriends =
        defenderNear == 0 && std::ranges::none_of(lookout.Own(), [&](const auto& ship) {
            return blast.Contains(Lookout::PlaceOf(ship));
        });
    // Owning one of these is enough, even if it is already at sea: a fleet of shun, kamikaze and
    // mortar meets a linkor with the shun.
    const bool hasBetter = ThreatIs({linkor}) && (Has(pyro) || Has(boarding) || Has(shun));
    if (Misses(kamikaze) && sparesFriends && !hasBetter)
        return Patiently(kamikaze);
    if (Misses(pyro) && !threat->IsFire())
        return Patiently(pyro);
    if (Misses(shun))
        return Patiently(shun);
    return {};
}

DefenceChoice::Answer DefenceChoice::AgainstOthers() const {
    if (Misses(kamikaze) && lookout.GetShipForBombing(threat))
        return DefenceAnswer{.kind = kamikaze, .manner = Manner::PatientBomb};
    // The first kind owned wins, even if one is already on the field. With shun, boarding and
    // linkor, about 50 answers in 100 are the linkor, 40 the boarding and 10 the shun.
    if (Roll() >= 50)
        for (const char* kind : {frig, linkor, ram})
            if (Has(kind))
                return Patiently(kind);
    return Skirmish();
}

DefenceChoice::Answer DefenceChoice::Skirmish() const {
    // This fifth of the rolls is kept for shun and corvette. Without either, nothing is sent, even
    // if the fleet has a boarding.
    if (Roll() < 20) {
        if (Has(shun)) {
            DefenceAnswer answer{.kind = shun, .manner = Manner::AfterAMoment, .endsRound = true};
            // Half the time the left side is tried first and the right is the fallback; otherwise
            // only the right is tried.
            if (Roll() >= 50)
                answer.offsets.push_back(random.Range(1.f, 1.7f));
            answer.offsets.push_back(random.Range(-1.7f, -1.f));
            return answer;
        }
        if (Has(corvette))
            return DefenceAnswer{corvette, {Spread(habits.shunCondition.baseData)}, Manner::AfterAMoment};
        return {};
    }
    if (Has(boarding))
        return Alongside(boarding, 1.1f, Manner::AfterAMoment);
    if (Has(pyro) && !threat->IsFire())
        return Alongside(pyro, 1, Manner::AfterAMoment);
    if (Has(kamikaze))
        return DefenceAnswer{.kind = kamikaze, .manner = Manner::Bomb};
    return {};
}

float DefenceChoice::PatientOffset(std::string_view kind) const {
    if (kind == kamikaze)
        return Spread(habits.kamikazeCondition.baseData);
    if (kind == frig)
        return Spread(habits.frigCondition.baseData);
    if (kind == linkor || kind == ram)
        return Spread(habits.linkorCondition.baseData);

    // The others fight broadside on, and so keep out of the enemy's lane; at a linkor, on the side that its
    // towers turn away from.
    if (const auto turreted = threat.As<ShipLinkor>(); turreted && kind != boarding)
        return (kind == shun ? 1.3f : 1.2f) * (turreted->Direction01() > 0 ? 1.f : -1.f);
    const float offset = Spread(habits.pyroCondition.baseData);
    // A draw too close to the enemy's lane is replaced and not widened, so -0.3 becomes 1.2 on the
    // other side, while -0.8 stays.
    return std::abs(offset) < 0.5f ? 1.2f : offset;
}

} // namespace Tessaron
