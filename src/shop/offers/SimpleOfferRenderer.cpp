/*
 * Fills a window for a single offer and keeps taps from the 3D world between `Show` and its end.
 * Texts that the template lacks are passed over. The plain window closes with `CloseAndDestroy`,
 * while the special one is destroyed at once when dismissed and can run a countdown beside the
 * offer.
 */
#include "shop/offers/SimpleOfferRenderer.h"

#include "engine/paint/Label.h"
#include "foundation/ui/forms/CanvasUtility.h"
#include "screens/blockers/ClickBlockers.h"
#include "shop/forms/TimeRender.h"

COMPONENT(OfferSettings, btnBuy, coins, boxParts, price, leftTime)

namespace {

constexpr auto offerBlocker = "unknown";

void Unblock() {
    ClickBlockers::DisableBlockClick3D(offerBlocker);
}

} // namespace

SimpleOfferRenderer::SimpleOfferRenderer(const Ref<Node>& pattern, const Ref<Node>& anchor)
    : ScreenOf(pattern, anchor ? anchor : Ref<Node>(CanvasUtility::Get("Canvas")->GetNode())) {
    settings->btnBuy->onClick.Add(*this, [this] {
        // The nodes outlive `Hide` for a while, and a press in that time must not buy.
        if (!IsClosing())
            onBtnBuy.Raise();
    });
    // Covers a window that goes without `Hide`, as the special offer does; otherwise the world
    // would stay blocked.
    onDestroyed.Add(*this, Unblock);
}

void SimpleOfferRenderer::SetOffer(const std::string& idProduct, int goldAmount, int boxParts,
                                   const Shop::PriceTable& prices) const {
    if (settings->boxParts)
        settings->boxParts->AddValue(boxParts);
    if (settings->coins)
        settings->coins->AddValue(goldAmount);
    ApplyPriceToBuyButton(idProduct, prices);
}

void SimpleOfferRenderer::ApplyPriceToBuyButton(const std::string& idProduct,
                                                const Shop::PriceTable& prices) const {
    const auto* price = prices.Find(idProduct);
    if (!price)
        return;
    if (settings->price)
        settings->price->AddValue(price->currency);
    else if (const auto label = settings->btnBuy->GetNode().GetInChildren<Label>())
        label->SetText(price->currency);
}

void SimpleOfferRenderer::Show() {
    ClickBlockers::EnableBlockClick3D(offerBlocker);
    Open();
}

void SimpleOfferRenderer::Hide() {
    // The world takes taps again at once, not only when the nodes are gone.
    Unblock();
    CloseAndDestroy();
}

SpecialOfferRenderer::SpecialOfferRenderer(const Ref<Node>& pattern, const Ref<Node>& anchor,
                                           DateTime endTime)
    : SimpleOfferRenderer(pattern, anchor) {
    if (settings->leftTime)
        settings->Run(CountDown(endTime));
}

Routine SpecialOfferRenderer::CountDown(DateTime endTime) {
    while (true) {
        // An end that has passed counts as zero. With 2.5 seconds left the text runs through 2, 1
        // and 0, then zero is written once more and the routine ends; the window stays open.
        const auto left = std::max(endTime - The<Clock>().UtcNow(), TimeSpan());
        settings->leftTime->AddValue(TimeRender::HoursMinutesSeconds(left));
        if (left == TimeSpan())
            co_return;
        co_await GameSeconds(1);
    }
}
