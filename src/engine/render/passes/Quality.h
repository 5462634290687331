#pragma once

/// What a picture may cost.
struct Quality {
    /// For a graphics card, and for pictures that nobody waits for.
    static constexpr Quality Fine() { return {2048, true, 4, false}; }
    /// For drawing in software while the game is played.
    static constexpr Quality Fast() { return {1024, false, 1, true}; }

    static constexpr Quality ForTextures() { return {512, true, 4, false}; }

    int shadowMapSize = 0;
    bool softShadows = false;
    int samples = 1;
    bool coarseCrowds = false;
};
