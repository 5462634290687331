/*
 * Fills the panels that offer a level, count down its build and report it as done.
 * BuildLevelSettings writes the part they share, and UpgradeInfoPanel adds times, buttons and the
 * lock. Its build and boost buttons just raise events, so whoever listens must check the
 * experience and the gold. Each opening goes through the private ShowLevel, which resets the parts
 * that the previous use left visible.
 */
#include "naval/meta/base/BuildPanels.h"

#include "engine/text/Localization.h"
#include "settlement/construction/BuildCountdown.h"

namespace Tessaron {

COMPONENT(BuildLevelSettings, name, preview, previewPrefix, parameters)
COMPONENT_AFTER(UpgradeInfoSettngs, BuildLevelSettings, timeTotal, timeLeft, timeLeftMinSec, timeLeftSec,
                buttonBuild, buttonBoostBuild, costBoost, lockUpgrade, lockAmount, makeBuild, progressBuild,
                close)
COMPONENT_AFTER(CompleteBuildSettings, BuildLevelSettings, buttonOk)

namespace {

constexpr double secondsBeforeLatePart = 1;

} // namespace

void BuildLevelSettings::ShowLevel(LevelStep step) const {
    const auto& info = step.level.info;
    name->AddValue(step.level.nameKey, true);
    preview->sprite = previewPrefix + Strings::ToLower(step.level.id);
    // Values beyond the last text field are logged and left out. In the opposite case the spare
    // fields are hidden: two values in three fields switch the third off.
    if (info.size() > parameters.size())
        Console::Error("Upgrade Info : No text field for output infromation !");
    for (size_t i = 0; i < parameters.size(); ++i) {
        parameters[i]->GetNode().SetActive(i < info.size());
        if (i >= info.size())
            continue;
        // Values are matched by index, so the level before needs at least as many as this one.
        // Going from 100 to 120 shows "+20", a loss brings its own minus sign, and no change shows
        // nothing.
        const float gain = info[i].amount - step.before.info.at(i).amount;
        parameters[i]->AddValue(info[i].nameKey, Strings::ToText(info[i].amount),
                                gain == 0 ? "" : (gain > 0 ? "+" : "") + Strings::ToText(gain), true);
    }
}

UpgradeInfoPanel::UpgradeInfoPanel(const Ref<Node>& pattern, const Ref<Node>& page)
    : ScreenOf(pattern, page) {
    Hide();
    settings->buttonBuild->onClick.Add(*this, [this] { onBuild.Raise(); });
    settings->buttonBoostBuild->onClick.Add(*this, [this] { onBoost.Raise(); });
}

void UpgradeInfoPanel::ShowLevel(LevelStep step, bool isRunning) {
    // A lock or boost button still due from the previous use would otherwise appear on the new
    // content up to a second later.
    delayedPart.Cancel();
    Show();
    settings->ShowLevel(step);
    settings->makeBuild->SetActive(isRunning);
    settings->close->GetNode().SetActive(!isRunning);
    settings->lockUpgrade->SetActive(false);
    VisibleButtonBuild(false);
    VisibleButtonBoost(false);
}

void UpgradeInfoPanel::ShowOffer(LevelStep step, int experience) {
    ShowLevel(step, false);
    ShowTime(settings->timeTotal, TimeSpan::FromSeconds(step.level.timeSec));
    // Experience equal to the requirement is enough, and the lock is then not scheduled at all.
    if (experience >= step.level.requiredExp)
        return VisibleButtonBuild(true);
    settings->lockAmount->AddValue(step.level.requiredExp);
    delayedPart = Timer::In(*this, secondsBeforeLatePart, [this] { settings->lockUpgrade->SetActive(true); });
}

void UpgradeInfoPanel::ShowRunning(LevelStep step) {
    ShowLevel(step, true);
    delayedPart = Timer::In(*this, secondsBeforeLatePart, [this] { VisibleButtonBoost(true); });
}

void UpgradeInfoPanel::ShowCountdown(const UpgradeState& state, int timeSec) {
    const auto left = BuildCountdown::WholeSeconds(state.timeLeft);
    // Hours are tested first, because at exactly one hour Minutes() is 0 and the time would pass
    // for seconds alone. So 3600 seconds use the long field, 125 show 02 and 05, and 45 show just
    // 45.
    ShowTime(left.TotalHours() >= 1 ? settings->timeLeft
             : left.Minutes() > 0   ? settings->timeLeftMinSec
                                    : settings->timeLeftSec,
             left);
    settings->costBoost->AddValue(state.costBoost);
    // The range runs backwards, from the full time to 0, so the bar grows as time runs out: 15
    // seconds left of 60 fill 0.75 of it.
    settings->progressBuild->line->fill = Math::InverseLerp(static_cast<float>(timeSec), 0, state.timeLeft);
}

void UpgradeInfoPanel::ShowNoResource() {
    Trigger("Noresource");
    settings->buttonBoostBuild->onRefused.Raise();
}

void UpgradeInfoPanel::ShowTime(const Ref<TextExtended>& field, TimeSpan time) {
    for (const auto& each :
         {settings->timeTotal, settings->timeLeft, settings->timeLeftMinSec, settings->timeLeftSec})
        each->GetNode().SetActive(each == field);
    const auto twoDigits = [](int count) { return Strings::Format("{0:00}", count); };
    const auto minutes = twoDigits(time.Minutes()), seconds = twoDigits(time.Seconds());
    if (field == settings->timeLeftSec)
        field->AddValue(seconds);
    else if (field == settings->timeLeftMinSec)
        field->AddValue(minutes, seconds, false);
    else
        field->AddValue(twoDigits(time.Days() * 24 + time.Hours()), minutes, seconds, false);
}

CompleteBuildPanel::CompleteBuildPanel(const Ref<Node>& pattern, const Ref<Node>& page)
    : ScreenOf(pattern, page) {
    Hide();
    settings->buttonOk->onClick.Add(*this, [this] { Hide(); });
}

void CompleteBuildPanel::ShowLevel(LevelStep step) {
    Show();
    settings->ShowLevel(step);
}

} // namespace Tessaron
