/*
 * Hands out the stacks of a box in step with the presses on one button. `Press` counts the stack
 * off and starts the animation, and `Reveal` fills in the part's texts and picture a moment later.
 * `stacksTaken` tells both whether the box is empty.
 */
#include "screens/rewards/PartHandout.h"

#include "engine/sound/Sounds.h"
#include "foundation/effects/VibrationTessaron.h"

COMPONENT(RewardBoxRenderSettings, namePart, descPart, raresPart, countPart, previewPart, okPart,
          countPartInBox, metal, wood, parts)

namespace {

constexpr double secondsUntilReveal = 0.2;
constexpr float secondsUntilChime = 0.3f;

} // namespace

PartHandout::PartHandout(Ref<RewardBoxRenderSettings> given, int typeBox, std::vector<PartShipData> content)
    : settings(std::move(given)), typeBox(typeBox), stacks(std::move(content)) {
    settings->wood->SetActive(typeBox == 0);
    settings->metal->SetActive(typeBox > 0);
    // The picture of the empty box would otherwise be made in the middle of the last shake.
    for (const auto& image : settings->GetNode().GetAllInChildren<Image>())
        The<Sprites>().Prepare(image->sprite);
    // Counts single parts, not stacks: stacks of 3 and 2 show 5, then 2, then 0, and the third
    // press finishes. An empty box finishes at the first.
    for (const auto& stack : stacks)
        partsLeft += stack.Count;
    settings->countPartInBox->AddValue(partsLeft);
    settings->okPart->onClick.Add(*this, [this] { Press(); });
}

void PartHandout::Press() {
    if (stacksTaken == stacks.size()) {
        // Removed before the event is raised, so that further presses cannot finish twice. Nothing
        // here uses the members after the event.
        settings->okPart->onClick.RemoveAllOf(*this);
        The<Sounds>().Play("close");
        return onFinish.Raise();
    }
    const auto& stack = stacks[stacksTaken++];
    settings->GetNode().Get<Animator>()->SetTrigger("GetPartFromBox");
    The<Sounds>().Play("takePartShip");
    VibrationTessaron::ClickBox();
    settings->countPartInBox->AddValue(partsLeft -= stack.Count);
    // The lambda holds its own copy of the stack and does not depend on the reference above.
    Timer::In(*this, secondsUntilReveal, [this, stack] { Reveal(stack); });
}

void PartHandout::Reveal(const PartShipData& stack) {
    // The window may have gone during the delay.
    if (!settings)
        return;
    // A look from the box itself wins, and is used as it stands, with its own rarity text and
    // colour.
    const auto* own = FindBy(settings->parts, &PartLook::tag, stack.ID);
    const PartLook look = own ? *own : PartLook::Of(stack.ID);
    settings->namePart->AddValue(look.name, true);
    settings->descPart->AddValue(look.desc, true);
    settings->raresPart->AddValue(look.rares, true);
    settings->raresPart->GetNode().Get<Label>()->color = look.rareColor;
    settings->countPart->AddValue(stack.Count);
    settings->previewPart->sprite = look.prevewImage;
    The<Sounds>().Play("recievePartShip", {.delay = secondsUntilChime});
    if (stacksTaken == stacks.size())
        settings->okPart->GetNode().Get<Animator>()->SetTrigger(typeBox == 0 ? "EmptyWood" : "EmptyMetal");
}
