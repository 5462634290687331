#pragma once

#include "engine/paint/painter/Quad.h"
#include "platform/graphics/Gpu.h"

#include <span>
#include <vector>

/// Gathers quads into few draw calls: each joins an earlier batch of its kind unless something drawn since
/// lies under it.
class QuadBatches {
public:
    /// What the quads of one draw call have in common.
    struct State {
        QuadKind kind = QuadKind::Gradient;
        const Gpu::Texture* texture = nullptr;
        Rect clip; ///< In pixels.

        bool operator==(const State&) const = default;
    };
    struct Batch {
        State state;
        std::vector<Quad> quads;
        std::vector<Rect> covered;
    };

    /// The quads stay together and in order. Those that the clip hides are dropped.
    void Add(const State& state, std::span<const Quad> quads);
    std::span<const Batch> All() const { return std::span(batches).first(used); }
    void Clear() { used = 0; }

private:
    Batch& BatchFor(const State& state, const Rect& covered);

    std::vector<Batch> batches; ///< Kept with their memory from picture to picture.
    size_t used = 0;
};
