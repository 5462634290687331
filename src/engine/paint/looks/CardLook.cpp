/*
 * Derives the whole appearance of a card from progress, taken and affordable in each picture.
 * OwnPose comes first: it eases the rise, sets fills and colours through ShowFilling and keeps the
 * height. PoseOf then places the figure, the surface line and the shine from that height and the
 * sky's fill.
 */
#include "engine/paint/looks/CardLook.h"

#include "engine/data/ColorNames.h"
#include "engine/ui/controls/Control.h"

COMPONENT(CardLook, sprite, progress, taken, affordable, dusk, sky, gold, darkPicture, picture, line, shine,
          price)

namespace {

constexpr float secondsToRise = 0.18f, secondsOfShine = 0.45f, secondsOfLevel = 0.2f;
constexpr float readyRise = 12, readyBounce = 0.08f;
/// A ready figure looks over the edge.
constexpr float pictureGrowth = 0.2f, pictureRise = 16;
constexpr Color unlit{0.42f, 0.42f, 0.42f}, silhouette{0, 0, 0, 0.8f};

} // namespace

void CardLook::Awake() {
    for (const auto& control : GetNode().GetAllInChildren<Control>(Among::All))
        control->onRefused.Add(*this, [this] { refusal.Happen(); });
}

Pose CardLook::OwnPose() {
    const bool isFull = progress >= 1, ready = isFull && !taken;
    // Only the change to full counts. As wasReady starts out true, a card that is full from the
    // beginning does not bounce, nor does one that is taken and put back while full.
    if (!std::exchange(wasReady, isFull) && isFull)
        becameReady.Happen();
    height = rise.Follow(ready, secondsToRise);
    ShowFilling(ready);
    gold->color.a = height;
    price->color = taken ? Colors::dim : ready || affordable ? Colors::paper : Colors::lack;
    // Half a sine wave: the scale goes from 1 to 1.08 and back to 1.
    return {{refusal.HeadShake(), -height * readyRise},
            1 + std::sin(becameReady.Progress(secondsToRise) * Math::pi) * readyBounce};
}

void CardLook::ShowFilling(bool ready) {
    const float filled = level.Follow(Math::Clamp01(progress), secondsOfLevel);
    sky->fill = ready ? 1 : taken ? 0 : filled;
    // The bool becomes an alpha of 1 or 0.
    dusk->color.a = !ready && !taken;
    picture->sprite = darkPicture->sprite = sprite;
    // The dark figure is hidden behind a ready one, but turns into the silhouette when the card is
    // taken.
    darkPicture->color = taken ? silhouette : unlit.WithAlpha(!ready);

    const Rect figure = picture->GetRect().ScreenRect();
    const float surface = sky->FilledPart(sky->GetRect().ScreenRect()).min.y;
    // The figure covers another stretch than the sky, so the surface is converted to its own
    // share. For a figure from y 100 to 300 and a surface at 250, the fill is 0.25. The sky's fill
    // must be set before this.
    picture->fill = ready ? 1 : taken ? 0 : Math::InverseLerp(figure.max.y, figure.min.y, surface);
}

Pose CardLook::PoseOf(const Node& child) {
    const Vec2 inside = sky->GetRect().Size();
    if (&child == &picture->GetNode() || &child == &darkPicture->GetNode())
        return {{0, -height * pictureRise}, 1 + height * pictureGrowth};
    if (&child == line.Get()) {
        // Near the ends it would stick out of the round corners.
        const float fromEnd = std::min(sky->fill, 1 - sky->fill);
        // Invisible within 0.02 of either end and full from 0.07; at 0.045 it is half visible.
        return {.shift = {0, -sky->fill * inside.y}, .alpha = Math::InverseLerp(0.02f, 0.07f, fromEnd)};
    }
    if (&child == shine.Get()) {
        const float sweep = becameReady.Progress(secondsOfShine);
        // Crosses from half a width left of its place to half a width right, brightest in the
        // middle.
        return {.shift = {(sweep - 0.5f) * inside.x, 0}, .alpha = sweep < 1 ? std::sin(sweep * Math::pi) : 0};
    }
    return {};
}
