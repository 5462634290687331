/*
 * Fills the shared wall panel for one of two states, an offer or a running build. ShowOffer and
 * ShowRunning both begin with ShowLevel, which resets the panel and fills in name, picture, values
 * and time, and then switch on their own parts. Each may leave one part to the `delayedPart`
 * timer. Button presses are passed on as events, and the panel itself spends nothing.
 */
#include "settlement/walls/WallBuildPanel.h"

#include "engine/core/Strings.h"
#include "engine/paint/Image.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"
#include "platform/Console.h"
#include "player/WallKind.h"

namespace {

constexpr double secondsBeforeLock = 0.03;
constexpr double secondsBeforeBoost = 0.8;

} // namespace

WallBuildPanel::WallBuildPanel(const Ref<Node>& pattern) : ScreenOf(pattern, "CanvasBaza") {
    Hide();
    settings->buttonBuild->onClick.Add(*this, [this] { onBuild.Raise(); });
    settings->buttonBuild->onRefused.Add(*this, [this] { onRefused.Raise(); });
    settings->buttonBoostBuild->onClick.Add(*this, [this] { onBoost.Raise(); });
}

void WallBuildPanel::ShowLevel(const WallUpgradeInfoData& level) {
    // A lock or boost button still waiting from the level shown before would otherwise appear on
    // this one.
    delayedPart.Cancel();
    Show();
    root->SetAsFirstSibling();
    settings->lockUpgrade->SetActive(false);
    VisibleButtonBoost(false);

    settings->name->AddValue(level.nameKey, true);
    settings->preview->sprite = WallKind::Named(Strings::ToLower(level.id)).portrait;
    RenderParametersUpgrade(level);
    const auto time = TimeSpan::FromSeconds(level.timeSec);
    const auto twoDigits = [](int count) { return Strings::Format("{0:00}", count); };
    // The text has no field for days, so they are counted as hours: 90,000 seconds are one day and
    // one hour, and give 25, 00 and 00.
    settings->timeTotal->AddValue(twoDigits(time.Days() * 24 + time.Hours()), twoDigits(time.Minutes()),
                                  twoDigits(time.Seconds()), false);
}

void WallBuildPanel::ShowOffer(const WallUpgradeInfoData& level, WallShortage shortage) {
    ShowLevel(level);
    VisiblePreBuildPanel(true);
    // True enables the button, despite the method's name. With something short it is not
    // interactable, and a press is meant to arrive as onRefused.
    UnactiveButtonBuild(!shortage.Any());
    settings->resourceWood->AddValue(level.requireWood);
    settings->resourceCitizen->AddValue(level.requireCitizen);
    settings->resourceWoodNotEnough->SetActive(shortage.wood);
    settings->resourceCitizenNotEnough->SetActive(shortage.citizens);
    if (!shortage.experience)
        return;
    settings->lockAmount->AddValue(level.requiredExp);
    // The lock takes the place of the costs after this delay. The timer is kept in `delayedPart`,
    // so that the next ShowLevel can cancel it.
    delayedPart = Timer::In(*this, secondsBeforeLock, [this] {
        settings->lockUpgrade->SetActive(true);
        VisiblePreBuildPanel(false);
    });
}

void WallBuildPanel::ShowRunning(const WallUpgradeInfoData& level) {
    ShowLevel(level);
    VisiblePreBuildPanel(false);
    delayedPart = Timer::In(*this, secondsBeforeBoost, [this] { VisibleButtonBoost(true); });
}

void WallBuildPanel::ShowBoostPrice(int price, int gold) {
    settings->costBoost->AddValue(price);
    const bool canPay = price < gold;
    settings->buttonBoostBuild->interactable = canPay;
    settings->notEnoughtGold->SetActive(!canPay);
}

void WallBuildPanel::RenderParametersUpgrade(const WallUpgradeInfoData& level) {
    const auto& texts = settings->parameters;
    // Text fields without a value are hidden, so that nothing remains from a level with more
    // values. Values without a field are logged below and left out; a wall level made from the
    // tables has just one, its health.
    for (size_t i = 0; i < texts.size(); ++i)
        texts[i]->GetNode().SetActive(i < level.info.size());
    for (size_t i = 0; i < level.info.size(); ++i) {
        if (i < texts.size())
            texts[i]->AddValue(Strings::ToText(level.info[i].amount));
        else
            Console::Error("Upgrade Info : No text field for output infromation !");
    }
}

void WallBuildPanel::VisibleButtonBoost(bool visible) {
    // Switches the parent, so that whatever surrounds the button goes with it.
    settings->buttonBoostBuild->GetNode().Parent()->SetActive(visible);
}

void WallBuildPanel::VisiblePreBuildPanel(bool visible) {
    settings->buildPanel->SetActive(visible);
}

void WallBuildPanel::UnactiveButtonBuild(bool interactable) {
    settings->buttonBuild->interactable = interactable;
    for (const auto& image : settings->buttonBuild->GetNode().GetAllInChildren<Image>())
        image->color.a = interactable ? 0.75f : 1;
}
