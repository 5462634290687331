/*
 * Uses loaded textures to watch unused assets being freed, first by a direct UnloadUnusedAssets
 * call, then by the repeating unloader.
 */
#include "foundation/spare/UnusedAssetsUnloader.h"

#include "engine/UnusedAssets.h"
#include "engine/render/textures/Textures.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("unloading ends on the next frame and spares what is still shown") {
    HeadlessGame game;
    game.step = 0.1;
    auto& textures = The<Textures>();
    textures.Get("glow");
    const Texture* shown = &textures.Get("ring");
    game.Seconds(11);
    // Asking for "ring" again after the long wait keeps it in use, while "glow" has gone unasked
    // for eleven seconds and is freed.
    textures.Get("ring");

    const auto unloading = UnloadUnusedAssets();
    CHECK(textures.LoadedCount() == 2);
    game.Frames();
    CHECK((!unloading || unloading->Finished()));
    CHECK(textures.LoadedCount() == 1);
    CHECK(&textures.Get("ring") == shown);
}

TEST_CASE("an unloader repeats once it is asked to, until it is destroyed") {
    HeadlessGame game;
    game.step = 0.1;
    const auto isFreedWithin = [&](double seconds) {
        The<Textures>().Get("glow");
        return game.Until([] { return The<Textures>().LoadedCount() == 0; }, seconds);
    };
    UnusedAssetsUnloader unloader(20, false);
    // No request has been made yet, so no timer runs and the texture outlasts the interval of 20
    // seconds.
    CHECK_FALSE(isFreedWithin(25));
    unloader.RequestUnload();
    CHECK(isFreedWithin(21));
    // Passes without a new request, because each unloading sets the next one.
    CHECK(isFreedWithin(21));
    unloader.Destroy();
    CHECK_FALSE(isFreedWithin(25));

    // The default arguments free assets on destruction; the unloader above was told not to.
    UnusedAssetsUnloader().Destroy();
    game.Frames();
    CHECK(The<Textures>().LoadedCount() == 0);
}
