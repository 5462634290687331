/*
 * Picks a lighting preset by name when the battlefield starts and applies it to lights, sky, veils
 * and scenery a moment later. The name comes from the remote configuration or from a draw, and a
 * drawn name is kept in the settings so that the next battle can avoid it.
 */
#include "battle/mode/LightingPreset.h"

#include "app/Game.h"
#include "app/config/RemoteConfig.h"
#include "app/user/User.h"
#include "engine/core/Find.h"
#include "engine/core/Random.h"
#include "engine/render/Light.h"
#include "engine/render/drawables/MeshRenderer.h"
#include "engine/scene/Scene.h"
#include "engine/time/Timer.h"
#include "engine/ui/Graphic.h"
#include "platform/storage/Settings.h"
#include "player/GameData.h"

COMPONENT(LightingPreset, currentLightingPreset, random, worlds)

namespace {

constexpr auto battleMapKey = "BattleMap";
constexpr auto noPreset = "none";
constexpr auto fallbackPreset = "world1";
/// By then the HUD stands.
constexpr double applyDelay = 0.05;

/// Only a player without experience gets the preset that is set from afar.
std::string WishedName() {
    // Without a user the remote name is used too.
    const auto user = The<GameData>().Objects.Get<User>();
    return user && user->Profile().Experience >= 1 ? noPreset : RemoteConfig::Text(battleMapKey);
}

// `attempt` only tells the two draws apart in the log. An empty list yields the fallback name.
std::string DrawFrom(const std::vector<std::string>& names, int attempt) {
    if (!names.empty())
        return The<Random>().Pick(names);
    Game::SendLog("Exception", fmt::format("Out of array range of the lighing preset {}", attempt),
                  "LightingPreset::DrawName")
        .Run();
    return fallbackPreset;
}

void SetLight(const Ref<Light>& light, Color color, float intensity) {
    if (!light)
        return;
    light->color = color;
    light->intensity = intensity;
}

void SetVeil(std::string_view name, Color color) {
    const auto hud = The<Scene>().Find("BattleHUD(Clone)");
    const auto veil = hud ? hud->Find(name) : nullptr;
    if (!veil)
        return;
    // A veil is hidden as soon as its alpha is below 0.001.
    veil->SetActive(color.a >= 0.001f);
    veil->Get<Graphic>()->color = color;
}

} // namespace

void LightingPreset::Start() {
    currentLightingPreset = WishedName();
    The<Random>().Reseed(The<Clock>().Frame());
    // With `random` off, "none" stays as the name; unless a preset bears it, nothing is applied.
    if (random && (currentLightingPreset.empty() || currentLightingPreset == noPreset)) {
        currentLightingPreset = DrawName();
        // Only drawn names are stored, so a remote name never counts as the last one drawn.
        The<Settings>().SetText(battleMapKey, currentLightingPreset);
    }
    Timer::In(*this, applyDelay, [this] {
        // An unknown name finds no preset and leaves the scene's light as it is.
        if (const auto* preset = FindBy(worlds, &Preset::name, currentLightingPreset))
            Set(*preset);
    });
}

// Draws once, and a second time without that name if it matches the stored one. With worlds A, B
// and C and B stored, drawing B leads to a draw from A and C. A single world that repeats leaves
// an empty list, hence the fallback.
std::string LightingPreset::DrawName() const {
    std::vector<std::string> names;
    for (const auto& world : worlds)
        names.push_back(world.name);
    const std::string drawn = DrawFrom(names, 1);
    if (names.empty() || drawn != The<Settings>().GetText(battleMapKey))
        return drawn;
    std::erase(names, drawn);
    return DrawFrom(names, 2);
}

void LightingPreset::Set(const Preset& preset) {
    SetLight(preset.light1, preset.colorLight1, preset.intensityLight1);
    SetLight(preset.light2, preset.colorLight2, preset.intensityLight2);
    if (preset.bkgSprite)
        preset.bkgSprite->material.texture = preset.bkg;
    The<Atmosphere>().sky = preset.Top;
    The<Atmosphere>().equator = preset.Side;
    SetVeil("Fog", preset.fog1);
    SetVeil("Fog1", preset.fog2);
    for (const auto& scenery : preset.activate)
        scenery->SetActive(true);
    // `front` needs at least one piece. A `rotateBkgAxisY` of 90 turns it by something between 0
    // and 90.
    if (!preset.activate.empty())
        preset.activate.front()->RotateLocal(Math::up, The<Random>().Range(0.f, preset.rotateBkgAxisY));
}
