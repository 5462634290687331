/*
 * Hands out pooled tokens scattered around a source node. `Spawn` places a token before showing
 * it, and returns null when none can be had.
 */
#include "screens/flyins/SourceResource.h"

#include "engine/ui/RectTransform.h"

COMPONENT(SourceGoldRenderSetings, prefab)

namespace {

constexpr int mostTokens = 30;

} // namespace

SourceResource::SourceResource(const Ref<Node>& source, const SourceResourceData& data, std::string tag)
    : spawnArea(1, data.spawnAreaCircle, source),
      pool(
          [source, tag = std::move(tag)] {
              // The picture is a child of the source, and so goes when the source is destroyed.
              return Make<ResourceRender2D>(source->Get<SourceGoldRenderSetings>()->prefab, tag, source);
          },
          mostTokens) {}

Ref<ResourceRender2D> SourceResource::Spawn() {
    const auto& source = spawnArea.center;
    const auto token = source ? pool.GetObject() : nullptr;
    if (!token || !token->Transform())
        return {};
    const Vec2 scatter = spawnArea.GetLocalPoints(1).front();
    // A reused token still stands where its last flight ended, so it is placed anew each time.
    RectTransform::Of(*token->Transform())
        .SetAnchoredPosition(RectTransform::Of(*source).AnchoredPosition() + scatter);
    token->Show();
    return token;
}
