#pragma once

/// What a picture may cost.
struct Quality {
    /// For a graphics card, and for pictures that nobody waits for.
    static constexpr Quality Fine() { return {.shadowMapSize = 2048, .softShadows = true, .samples = 4}; }
    /// For drawing in software while the game is played.
    static constexpr Quality Fast() { return {.shadowMapSize = 1024, .fewTriangles = true}; }
    static constexpr Quality ForTextures() {
        return {.shadowMapSize = 1024, .softShadows = true, .samples = 4};
    }

    int shadowMapSize = 0;
    bool softShadows = false;
    int samples = 1;
    /// Figures cast the shadows of stand-ins, and turn coarse in a crowd.
    bool fewTriangles = false;
};
