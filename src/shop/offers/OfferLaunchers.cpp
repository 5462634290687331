#include "shop/offers/OfferLaunchers.h"

#include "engine/ui/controls/Button.h"
#include "shop/LooseScreens.h"
#include "shop/offers/GateKeysOfferUI.h"

#include <typeindex>

REGISTER_COMPONENT(OffersArmyLauncher);
REGISTER_COMPONENT(OffersGateKeysLauncher);
REGISTER_COMPONENT(OffersGoldStandartLauncher);

namespace {

struct LatestLaunchers {
    std::map<std::type_index, Ref<OfferLauncher>> byKind;
};

template <class Kind> Ref<Kind> SwitchLauncher(bool on) {
    const auto launcher = The<LatestLaunchers>().byKind[typeid(Kind)].template As<Kind>();
    if (launcher)
        launcher->GetNode().SetActive(on);
    return launcher;
}

} // namespace

void OfferLauncher::Awake() {
    The<LatestLaunchers>().byKind[typeid(*this)] = this;
    GetNode().Get<Button>()->onClick.Add(*this, [this] { Press(); });
}

void OfferPanelLauncher::Fields(FieldVisitor& v) {
    v.All("resourcePath", resourcePath);
}

void OfferPanelLauncher::Press() {
    const auto slots = panel ? panel->Get<GateKeysOfferUI>() : nullptr;
    if (!panel || (slots && slots->IsClosing()))
        panel = CreateOnCanvas(resourcePath, "CanvasBaza");
    if (panel)
        panel->SetActive(true);
}

// The canvas may outlast the page, and a panel that is only hidden would pile up on it.
void OfferPanelLauncher::OnDestroy() {
    if (panel)
        panel->Destroy();
}

void OffersArmyLauncher::ShowButton(bool on) {
    SwitchLauncher<OffersArmyLauncher>(on);
}

void OffersGateKeysLauncher::ShowButton(bool on) {
    SwitchLauncher<OffersGateKeysLauncher>(on);
}

void OffersGoldStandartLauncher::ShowButton(bool on, const Tracked& owner, std::function<void()> handler) {
    const auto launcher = SwitchLauncher<OffersGoldStandartLauncher>(on);
    if (launcher && !on)
        launcher->OnClick.RemoveAllOf(owner);
    else if (launcher && handler)
        launcher->OnClick.Replace(owner, std::move(handler));
}

void OffersGoldStandartLauncher::ShowButton(bool on) {
    if (const auto launcher = SwitchLauncher<OffersGoldStandartLauncher>(on); launcher && !on)
        launcher->OnClick.Clear();
}
