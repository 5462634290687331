/*
 * Draws a colony as one sign for each house built, or as a single sign with a number when there
 * are more houses than signs. `Show` may be called again at each change, as it compares with the
 * pictures already set.
 */
#include "battle/mode/hud/HouseSigns.h"

#include "battle/sides/buildings/BuildingsManager.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/paint/Image.h"

COMPONENT(HouseSigns, signs, count, ruin, alarm)

namespace {

/// A colony with more of them gets smaller ones.
constexpr int signsOfFullSize = 3;

} // namespace

void HouseSigns::Show(const BuildingsManager& colony) {
    const int standing = colony.Count(), built = static_cast<int>(colony.Buildings().size());
    const bool isCounted = built > std::ssize(signs);
    const int shown = isCounted ? 1 : built;
    count->GetNode().SetActive(isCounted);
    count->SetText(std::to_string(standing));
    for (int i = 0; i < std::ssize(signs); ++i) {
        signs[i]->SetActive(i < shown);
        const auto picture = signs[i]->GetInChildren<Image>(Among::All);
        // With three houses built and one standing, the second and third signs are ruins. A single
        // counted sign becomes one only at zero.
        const bool fallen = i >= standing;
        // An empty override means that the sign was not yet a ruin, so the clip plays once for
        // each fall and not at every redraw.
        if (fallen && picture->overrideSprite.empty())
            picture->GetNode().Get<ClipPlayer>()->Restart("pop");
        picture->overrideSprite = fallen ? ruin : SpriteName();
    }
    // Four signs are drawn at 0.75 of full size. The inner `max` avoids a division by zero for a
    // colony without houses.
    signs.front()->Parent()->SetLocalScale(
        Vec3(std::min(1.f, static_cast<float>(signsOfFullSize) / static_cast<float>(std::max(shown, 1)))));
    // This can only switch the alarm off; `Alarm` alone switches it on.
    alarm->SetActive(alarm->ActiveSelf() && standing == 1);
}

void HouseSigns::Alarm() const {
    alarm->SetActive(true);
    signs.front()->Get<Animator>()->SetTrigger("Jump");
}
