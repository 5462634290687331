/*
 * Derives the button's animation, its state and its countdown from `finish` and `isPostponed` on
 * each update.
 */
#include "shop/offers/BtnOffer.h"

#include "engine/scene/Node.h"
#include "engine/ui/controls/Button.h"
#include "shop/forms/TimeRender.h"

COMPONENT(BtnOffer, visible, btnBuy, time, tomorrow)

void BtnOffer::Update() {
    const auto left = finish - The<Clock>().UtcNow();
    const bool running = left >= TimeSpan();
    visible->show = running && visible->state == Visibility::Hidden;
    visible->hide = !running && visible->state == Visibility::Shown;
    btnBuy->interactable = !isPostponed;
    time->GetNode().SetActive(!isPostponed);
    tomorrow->SetActive(isPostponed);
    // Whole seconds let `TimeRender` skip equal times: 59.7 and 59.2 both give 59, written once.
    if (running)
        time->SetupHoursMinutesSeconds(TimeSpan::FromSeconds(std::floor(left.TotalSeconds())));
}
