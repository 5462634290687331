/*
 * Lets code that holds no launcher switch an offer's button on or off, by keeping the launcher of
 * each kind that woke last. Waking files the launcher under its own type and ties its button to
 * `Press`, so `ShowButton` has no effect before that. A panel launcher keeps the panel it put up
 * and shows it again.
 */
#include "shop/offers/OfferLaunchers.h"

#include "engine/ui/controls/Button.h"

#include <typeindex>

REGISTER_COMPONENT(OffersArmyLauncher);
REGISTER_COMPONENT(OffersGateKeysLauncher);
REGISTER_COMPONENT(OffersGoldStandartLauncher);

namespace {

struct LatestLaunchers {
    std::map<std::type_index, Ref<OfferLauncher>> byKind;
};

struct KeptPanel : Screen {
    using Screen::Screen;

    // The root survives, so the next press finds the same panel usable.
    void Dismiss() override { Hide(); }
};

template <class Kind> Ref<Kind> SwitchLauncher(bool on) {
    const auto launcher = The<LatestLaunchers>().byKind[typeid(Kind)].template As<Kind>();
    if (launcher)
        launcher->GetNode().SetActive(on);
    return launcher;
}

} // namespace

void OfferLauncher::Awake() {
    // This is the most derived type, the same key that `SwitchLauncher<Kind>` looks up.
    The<LatestLaunchers>().byKind[typeid(*this)] = this;
    GetNode().Get<Button>()->onClick.Add(*this, [this] { Press(); });
}

void OfferPanelLauncher::Fields(FieldVisitor& v) {
    v.All("resourcePath", resourcePath);
}

void OfferPanelLauncher::Press() {
    // A panel that is still closing counts as gone, so a press then puts up a new one.
    if (!panel || !panel->Root() || panel->IsClosing())
        panel = PutUp();
    if (panel)
        panel->Show();
}

Ref<Screen> OffersArmyLauncher::PutUp() const {
    return Screen::PutUp<KeptPanel>(resourcePath, "CanvasBaza");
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
