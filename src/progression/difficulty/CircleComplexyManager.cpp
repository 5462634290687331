#include "progression/difficulty/CircleComplexyManager.h"

#include "engine/core/Globals.h"
#include "platform/storage/Settings.h"
#include "player/TroopKind.h"

namespace {

constexpr std::array countedKinds{TroopKind::TROOP1, TroopKind::TROOP2, TroopKind::TROOP3};
constexpr int mostWins = 2;

std::string KeyOf(const std::string& kind) {
    return "CircleComplexy_" + kind;
}

} // namespace

CircleComplexyManager::CircleComplexyManager() {
    for (const char* kind : countedKinds)
        Create(kind);
}

CircleComplexyManager& CircleComplexyManager::My() {
    return The<CircleComplexyManager>();
}

float CircleComplexyManager::SpeedCollectResourceUser() const {
    return The<Settings>().GetFloat(speedKey, slowestSpeed);
}

void CircleComplexyManager::SetSpeedCollectResourceUser(float seconds) {
    The<Settings>().SetFloat(speedKey, seconds);
}

void CircleComplexyManager::Create(const std::string& kindShip) {
    if (!The<Settings>().Has(KeyOf(kindShip)))
        The<Settings>().SetText(KeyOf(kindShip), ToSmallJson(CircleComplexy()));
}

void CircleComplexyManager::Save(const std::string& kindShip) {
    auto circle =
        FromSmallJson<CircleComplexy>(The<Settings>().GetText(KeyOf(kindShip))).value_or(CircleComplexy());
    for (int* wins : {&circle.attackWins, &circle.speedWins, &circle.rotateWins, &circle.defenceWins,
                      &circle.capturedWins})
        if (*wins < mostWins)
            ++*wins;
    The<Settings>().SetText(KeyOf(kindShip), ToSmallJson(circle));
}

void CircleComplexyManager::SaveWin() {
    for (const char* kind : countedKinds)
        Save(kind);
}
