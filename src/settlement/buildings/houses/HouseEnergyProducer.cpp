/*
 * Pays the player energy for time, on two paths that share `lastTimeEnergyProducation` in the
 * house's state. Loading and the return from an absence pay whole intervals at once through
 * `CalculateEnergy`, while `Produce` gives single points during play and sends an icon with each.
 * Nothing starts before the house raises `onLoadedState`, since the saved time arrives with that
 * state.
 */
#include "settlement/buildings/houses/HouseEnergyProducer.h"

#include "engine/core/Loop.h"
#include "engine/core/Random.h"
#include "engine/scene/Node.h"
#include "engine/time/Waits.h"
#include "engine/tweens/Tween.h"
#include "player/GameData.h"
#include "player/cards/GachaUser.h"
#include "progression/cards/GachaButton.h"
#include "screens/notices/EnergyIconPool.h"
#include "settlement/buildings/houses/House.h"

namespace {

constexpr float energyHoverSeconds = 1, energyFlightSeconds = 0.88f;

/// False where the player has no cards yet, or all the energy he can hold.
bool GiveEnergy(int amount) {
    const auto user = The<GameData>().Objects.Get<GachaUser>();
    if (!user || user->Energy() >= GachaUser::MaxEnergy)
        return false;
    // A very long absence can be worth millions of points; no more than a full inventory is handed
    // on.
    user->AddEnergy(std::min(amount, GachaUser::MaxEnergy));
    if (const auto button = GachaButton::Instance())
        button->ForceUpdateEnergy();
    return true;
}

} // namespace

COMPONENT(HouseEnergyProducer, spawnPivot)

void HouseEnergyProducer::Awake() {
    house = GetNode().Get<House>();
    house->onLoadedState.Add(*this, [this] {
        CalculateEnergy(house->state->lastTimeEnergyProducation);
        Run(Produce());
    });
    The<Loop>().onAbsence.Add(*this, [this](double seconds) {
        double& lastTime = house->state->lastTimeEnergyProducation;
        // What the inventory had no room for before that stays lost.
        if (lastTime > 0 && seconds > house->baseSpawnEnergy)
            CalculateEnergy(lastTime = std::max(lastTime, UnixNow() - seconds));
    });
}

/// What has no room is lost, or the next loading would pay it.
void HouseEnergyProducer::CalculateEnergy(double& lastTime) const {
    // A time of 0 means that no point was ever given, and pays nothing. Otherwise 95 seconds at 20
    // a point give 4, and the remaining 15 are dropped.
    if (const double away = UnixNow() - lastTime; lastTime > 0 && away > house->baseSpawnEnergy) {
        GiveEnergy(Math::Truncate(away / house->baseSpawnEnergy));
        lastTime = UnixNow();
    }
}

Routine HouseEnergyProducer::Produce() {
    while (true) {
        co_await GameSeconds(The<Random>().Range(house->baseSpawnEnergy, 2 * house->baseSpawnEnergy));
        // Without room there is neither an icon nor a new time.
        if (GiveEnergy(1)) {
            house->state->lastTimeEnergyProducation = UnixNow();
            PlayFlyIcon();
        }
    }
}

Routine HouseEnergyProducer::FlyIcon() {
    const auto button = GachaButton::Instance();
    if (!button || !button->GetNode().ActiveInHierarchy())
        co_return;
    const Vec3 start = spawnPivot ? spawnPivot->Position() : GetNode().Position() + Math::up;
    const auto pool = EnergyIconPool::Instance();
    const auto icon = pool->GetIcon(start);
    if (!icon)
        co_return;

    for (float seconds = 0; seconds < energyHoverSeconds; seconds += The<Clock>().Delta()) {
        // Placed anew in each frame, so that the icon stays over the house while the camera moves.
        icon->SetPosition(pool->WorldToCanvas(start));
        co_await NextFrame();
    }
    Tween::Move(icon, button->GetDestPosForEnergy(), energyFlightSeconds)
        .Eased(Ease::SineIn)
        .OnComplete(*pool, [pool, icon] { pool->Release(icon); });
}
