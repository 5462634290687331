/*
 * Runs the fight between a boarding crew and the crew of the ship it holds. Each frame the boarder
 * finds or adds the fight on the held ship and lets it take one step, which wears down the
 * defenders until the ship changes sides or the fight no longer applies. `isBoarding` marks a
 * boarder that began a fight; a step driven by one without the mark ends it.
 */
#include "naval/ships/boarding/BoardingCrewComponent.h"

#include "battle/troops/components/SideComponent.h"
#include "foundation/sound/SoundPlayer.h"

namespace Tessaron {

void BoardingCrewComponent::Update(const Ref<Entity>& canBoarding) {
    const auto ownSide = FindComp<SideComponent>();
    const auto otherSide = canBoarding ? canBoarding->FindComp<SideComponent>() : nullptr;
    const bool canFight = ownSide && otherSide;
    auto onDeck = canFight ? canBoarding->FindComp<CrewMakeBoardingComponent>() : nullptr;
    // A fight that is left behind would go on sounding, and cost the next boarder a frame.
    if (fight && fight.Get() != onDeck.Get())
        fight->Destroy();
    if (!canFight) {
        isBoarding = false;
        return;
    }
    if (!onDeck) {
        isBoarding = true;
        onDeck = canBoarding->Add<CrewMakeBoardingComponent>();
    }
    fight = onDeck;
    onDeck->Update(*this, canBoarding->FindComp<CrewComponent>().Get(), ownSide->state.side,
                   otherSide->state.side);
}

void CrewMakeBoardingComponent::Update(BoardingCrewComponent& attacker, CrewComponent* deffencer,
                                       Side sideAttacker, Side& sideDefencer) {
    if (!deffencer || !attacker.isBoarding)
        return Destroy();
    auto& defenders = deffencer->state;
    // The frame after a win ends here, since both sides are then the same.
    if (sideAttacker == sideDefencer || defenders.currentAmount <= defenders.minAmount) {
        attacker.isBoarding = false;
        return Destroy();
    }

    // With a crew of 10, a minimum of 2 and a damage of 4 per second, the deck falls after 2
    // seconds.
    defenders.currentAmount -= attacker.damagerPerSecond * The<Clock>().Delta();
    if (!soundBoarding.IsPlaying())
        soundBoarding = SoundPlayer::PlaySound("boarding");
    attackerWin = defenders.currentAmount <= defenders.minAmount;
    if (!attackerWin)
        return;
    soundBoarding.Stop();
    // `sideDefencer` refers to the state of the held ship's `SideComponent`, so this line is what
    // makes the ship change hands.
    sideDefencer = sideAttacker;
    defenders.currentAmount = defenders.maxAmount;
}

} // namespace Tessaron
