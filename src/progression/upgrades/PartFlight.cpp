/*
 * Sends one reusable picture from a dock button to a slot, shrinking it on the way, and calls back
 * on arrival.
 */
#include "progression/upgrades/PartFlight.h"

#include "engine/paint/Image.h"
#include "engine/tweens/Tween.h"
#include "engine/ui/RectTransform.h"

bool PartFlight::Fly(Image& from, const Node& to, std::function<void()> onArrival) {
    constexpr float sizeOnArrival = 0.1f;
    // Marks the flight as begun and refuses a second one, which would pull the same picture away.
    if (std::exchange(flying, true))
        return false;

    const Ref<Node> flyer = flyPart->GetNode();
    flyPart->sprite = from.sprite;
    flyPart->GetRect().SetSize(from.GetRect().Size());
    flyer->SetActive(true);
    flyer->SetLocalScale(from.GetNode().LocalScale());
    flyer->SetPosition(from.GetNode().Position());

    Tween::Scale(flyer, Vec3(sizeOnArrival), seconds).Eased(Ease::ExpoIn);
    // In the parent's own units, so that the flight keeps its aim while the whole page glides.
    Tween::MoveLocal(flyer, flyer->Parent()->InverseTransformPoint(to.Position()), seconds)
        .OnComplete(*this, [this, flyer, onArrival = std::move(onArrival)] {
            flyer->SetActive(false);
            // Cleared before the callback, so that `onArrival` may start the next flight. The
            // callback is called unchecked and must not be empty.
            flying = false;
            onArrival();
        });
    return true;
}
