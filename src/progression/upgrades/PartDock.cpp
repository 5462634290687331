/*
 * Keeps one entry for each part button below the root, with its lower-case id and count, and
 * passes presses on as `onUsePart`. `AddAndUpdate` sets the count and makes the button usable or
 * not by it, while `Hold` and `Unhold` override that for a time. The picture of a used part is
 * sent off through `PartFlight`.
 */
#include "progression/upgrades/PartDock.h"

#include "engine/tweens/TweenAnimation.h"
#include "foundation/effects/VibrationTessaron.h"
#include "foundation/log/Log.h"

COMPONENT(PartRenderSettings, count, icon, refusal)

namespace {
constexpr float flightSeconds = 0.5f;
constexpr float alphaOfUnusablePart = 0.35f;
} // namespace

PartDock::PartDock(Ref<Node> rootDock, Ref<Image> flyPart)
    : root(std::move(rootDock)), flight(Make<PartFlight>(flyPart, flightSeconds)) {
    for (const auto& settings : root->GetAllInChildren<PartRenderSettings>(Among::All)) {
        const Node& node = settings->GetNode();
        const auto tag = Strings::ToLower(node.Get<ButtonInfo>()->tag);
        buttons.push_back({tag, settings});
        // The tag is captured by copy, because entries move when the vector grows.
        node.Get<Button>()->onClick.Add(*this, [this, tag] { onUsePart.Raise(tag); });
        // The entry must be in `buttons` by now, as this call looks it up. With a count of 0 the
        // button starts out unusable.
        AddAndUpdate({tag, 0});
    }
}

std::vector<std::string> PartDock::Tags() const {
    std::vector<std::string> tags;
    for (const auto& button : buttons)
        tags.push_back(button.tag);
    return tags;
}

int PartDock::Count(const std::string& idPart) const {
    const auto* button = FindBy(buttons, &Entry::tag, Strings::ToLower(idPart));
    return button ? button->count : 0;
}

void PartDock::ShowOnly(const std::vector<std::string>& ids) {
    root->SetActive(!ids.empty());
    // Hidden buttons keep their entries, so their counts go on being updated.
    for (const auto& button : buttons)
        button.settings->GetNode().SetActive(
            FindIf(ids, [&](const auto& id) { return Strings::EqualsIgnoringCase(id, button.tag); }));
}

void PartDock::AddAndUpdate(const PartShipData& part) {
    auto* button = Find(part.ID);
    if (!button)
        return;
    button->count = part.Count;
    button->settings->count->AddValue(part.Count);
    // This also lifts an earlier `Hold`, so a button that must stay held needs `Hold` again after
    // each update.
    button->SetUsable(part.Count > 0);
    button->settings->refusal->SetKey("Upgrade.Source");
}

void PartDock::Hold(const std::string& idPart, const std::string& why) {
    const auto* button = FindOrTell(idPart);
    if (!button)
        return;
    button->SetUsable(false);
    // Without any part the text about where to get one stays, since that is the nearer reason.
    if (button->count > 0)
        button->settings->refusal->SetKey(why);
}

void PartDock::Unhold(const std::string& idPart) {
    // A button with a count of 0 stays unusable, as there is nothing to use.
    if (const auto* button = FindOrTell(idPart); button && button->count > 0)
        button->SetUsable(true);
}

void PartDock::RenderUsePart(const std::string& partID, const Ref<Node>& slot) {
    const auto* button = Find(partID);
    // `Fly` returns false while another picture is in the air, so the click is felt only for a
    // flight that starts. The stronger vibration follows on arrival.
    if (slot && button && flight->Fly(*button->settings->icon, *slot, VibrationTessaron::Explosion1))
        VibrationTessaron::Click();
}

PartDock::Entry* PartDock::Find(const std::string& id) {
    return FindBy(buttons, &Entry::tag, Strings::ToLower(id));
}

PartDock::Entry* PartDock::FindOrTell(const std::string& id) {
    auto* button = Find(id);
    if (!button)
        Log::Info("Cont found part " + id);
    return button;
}

void PartDock::Entry::SetUsable(bool usable) const {
    settings->GetNode().Get<Button>()->interactable = usable;
    settings->icon->color.a = usable ? 1 : alphaOfUnusablePart;
    // The animation is optional. Rewinding it, not just stopping it, puts the button back in its
    // resting pose.
    if (const auto beckoning = settings->GetNode().GetInChildren<TweenAnimation>(Among::All))
        usable ? beckoning->Play() : beckoning->Rewind();
}
