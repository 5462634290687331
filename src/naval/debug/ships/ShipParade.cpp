/*
 * Gives each kind of ship two lives against an enemy and prints how it did. Start settles the
 * kinds and the sea and then runs Hold, which takes the kinds through Present one by one; Present
 * has Live play each life. Live leaves its result in `star` and `witness`, which the next life
 * overwrites. The panel launches further ships into the same sea.
 */
#include "naval/debug/ships/ShipParade.h"

#include "debug/OrQuit.h"
#include "engine/animation/Stepped.h"
#include "engine/core/Loop.h"
#include "engine/core/Random.h"
#include "naval/ships/bar/LaunchPlaces.h"
#include "naval/ships/bar/ShipsBuider.h"
#include "naval/ships/factory/ShipRecipe.h"
#include "naval/ships/factory/ShipTable.h"
#include "platform/Utf8.h"

#include <fmt/format.h>

namespace Tessaron {

COMPONENT(ShipParade, caption, kinds)

namespace {

// Places along x. A ship in the blue lane passes an enemy in the gun lane at 1.8 and one in the
// far lane at 3.15.
constexpr float blueLane = -0.55f, gunLane = 1.25f, farLane = 2.6f, nearCannonPlace = 1.65f;
constexpr float mostSecondsOfLife = 45, secondsOfApplause = 4;

/// The boats meet their enemy head-on, and the mortar keeps out of his reach; the others pass him closely.
float RedLaneAgainst(std::string_view kind) {
    if (kind == ShipKind::mortar)
        return farLane;
    return kind == ShipKind::kamikaze || kind == ShipKind::ram ? blueLane : gunLane;
}

/// The repair ship needs a friend ahead, and the mortar's slow shells an enemy who comes to rest.
float SecondsAfterEnemy(std::string_view kind) {
    return kind == ShipKind::remtoksmall ? 4.f : kind == ShipKind::mortar ? 8.f : 0.f;
}

const char* YesOrNo(bool yes) {
    return yes ? "yes" : "no";
}

} // namespace

void ShipParade::Start() {
    if (kinds.empty())
        for (const auto& recipe : ShipRecipe::All())
            kinds.emplace_back(recipe.kind);
    // The sea has to exist before Hold runs, since each life launches its ships from it.
    sea = Make<OpenSea>(ShipTable::Standard().ships);
    Run(OrQuit(Hold()));
}

void ShipParade::OnOverlay(Overlay& overlay) {
    overlay.Toggle("Launch", showsButtons);
    if (!sea || !showsButtons)
        return;
    overlay.Toggle("Red", launchesRed);
    const Side side = launchesRed ? Side::Second : Side::First;
    for (const auto& recipe : ShipRecipe::All()) {
        const char* kind = recipe.kind;
        if (!overlay.Button(kind))
            continue;
        const Bounds beach = sea->SourceOf(side).Area();
        const Vec3 wanted = beach.center + Math::right * The<Random>().Range(-1.f, 1.f) * beach.extents.x;
        // If the beach has no free place, the press launches nothing. Only x is taken from the
        // place found.
        if (const auto place =
                LaunchPlaces::FindFreePositionForRespawn(wanted, beach, ShipsBuider::WalkAreaShip(kind)))
            sea->Launch(kind, side, place->x);
    }
}

Routine ShipParade::Hold() {
    do {
        // Reset for each round, so the printed count never exceeds the number of kinds. The loop
        // tests at its end, so one full round is played even when nothing is drawn.
        kindsThatPassed = 0;
        for (const auto& kind : kinds)
            co_await Present(kind);
        fmt::print("kinds: {} of {}\n", kindsThatPassed, kinds.size());
    } while (AnythingIsDrawn());
    The<Loop>().Quit();
}

Routine ShipParade::Present(std::string kind) {
    const auto* ship = ShipKind::Find(kind);
    caption->SetText(ship ? ship->Title() : Utf8::ToUpper(kind));
    co_await Live(kind);
    // Copied now, because the second life replaces the witness.
    const bool sailed = witness->Sailed(), fought = witness->Fought(), sank = witness->Sank();
    const auto firstLife = star;

    co_await Live(kind);
    // The second life must come from the very same object, which shows that a sunken ship can be
    // used again. Only this life has to reload as well.
    const bool again =
        star == firstLife && witness->Sailed() && witness->Fought() && witness->Sank() && witness->Reloaded();
    kindsThatPassed += sailed && fought && sank && again;
    fmt::print("{}: sailed={} fought={} sank={} again={}\n", kind, YesOrNo(sailed), YesOrNo(fought),
               YesOrNo(sank), YesOrNo(again));
}

Routine ShipParade::Live(std::string kind) {
    sea->Fortify(Side::First, nearCannonPlace);
    sea->Fortify(Side::Second, blueLane);

    const bool mends = kind == ShipKind::remtoksmall;
    const auto companion = mends ? sea->Launch(ShipKind::shun, Side::First, blueLane) : nullptr;
    const auto enemy = sea->Launch(ShipKind::shun, Side::Second, RedLaneAgainst(kind));
    co_await GameSeconds(SecondsAfterEnemy(kind));
    star = sea->Launch(kind, Side::First, blueLane);
    if (!star || !enemy)
        throw std::runtime_error("The parade has no ship left for the " + kind);
    witness = Make<ShipWitness>(*sea, star, enemy, companion);

    // A limit for a kind that neither finishes its fight nor sinks, so that it cannot hold up the
    // parade.
    const float ends = The<Clock>().Time() + mostSecondsOfLife;
    co_await Until([&] {
        return (witness->Fought() && witness->Reloaded()) || witness->Sank() || The<Clock>().Time() > ends;
    });
    if (!witness->Sank())
        co_await GameSeconds(secondsOfApplause);

    witness->LookAway();
    std::vector<Ref<BaseShip>> cast{star, enemy, companion};
    // Only the repair ship has a companion; for the other kinds the entry is null and must go
    // before Die is called.
    std::erase(cast, nullptr);
    for (const auto& ship : cast)
        ship->Die();
    // The next life expects the same star again, so this one ends only when the whole cast is back
    // in State::None.
    co_await Until([&] {
        return std::ranges::all_of(
            cast, [](const auto& ship) { return ship->GetState() == BaseShip::State::None; });
    });
}

} // namespace Tessaron
