/*
 * Runs `LightingPreset` inside a test battle and checks both sources of its name: the draw, which
 * must not repeat itself, and the remote configuration.
 */
#include "battle/mode/LightingPreset.h"

#include "app/config/RemoteConfig.h"
#include "engine/core/Find.h"
#include "engine/render/Light.h"
#include "platform/storage/Settings.h"
#include "testing/TestBattle.h"

#include <doctest/doctest.h>

TEST_CASE("no battle has the light of the one before") {
    TestBattle game;
    std::set<std::string> seen;
    std::string before;
    for (int battle = 0; battle < 12; ++battle) {
        // Longer than the 0.05 seconds after which the preset is applied; sooner, the sky would
        // not match yet.
        game.Seconds(0.1);
        const auto lighting = game.field->Get<LightingPreset>();
        const std::string name = lighting->currentLightingPreset;
        CHECK(name != std::exchange(before, name));
        CHECK(The<Atmosphere>().sky == FindBy(lighting->worlds, &LightingPreset::Preset::name, name)->Top);
        seen.insert(name);
        // A fresh field draws anew, while the last name survives in the settings.
        game.field->Destroy();
        game.field = game.Spawn("screens/ModeScene");
    }
    CHECK(seen.size() == 3);
}

TEST_CASE("a newcomer gets the light that is set from afar, with its veils") {
    TestBattle game;
    The<RemoteConfig>().Set("BattleMap", "world2");
    game.Begin();
    game.Seconds(0.1);
    CHECK(game.field->Get<LightingPreset>()->currentLightingPreset == "world2");
    // The remote name must not be stored as if it had been drawn.
    CHECK(!The<Settings>().Has("BattleMap"));
    CHECK(The<Scene>().Find("Fog"));
    CHECK(!The<Scene>().Find("Fog1"));
}
