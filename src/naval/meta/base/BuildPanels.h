#pragma once

#include "engine/paint/Image.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"
#include "foundation/ui/elements/TextExtended.h"
#include "foundation/ui/progress/ProgressBarBinding.h"
#include "settlement/construction/UpgradeInfoData.h"
#include "settlement/construction/UpgradeState.h"

namespace Tessaron {

/// A level of a house or cannon, and the one that it is compared with.
struct LevelStep {
    const UpgradeInfoData &level, &before;
};

/// The parts of a panel that tell of a level.
class BuildLevelSettings : public Component {
public:
    Required<TextExtended> name;
    Required<Image> preview;
    /// Followed by a level's id in lower case, it names the picture of that level.
    std::string previewPrefix;
    /// Each takes the name of a value, its amount, and what the level adds to that.
    std::vector<Ref<TextExtended>> parameters;

    void Fields(FieldVisitor& v) override;
    void ShowLevel(LevelStep step) const;
};

class UpgradeInfoSettngs : public BuildLevelSettings {
public:
    /// The first two take hours, minutes and seconds, the others what their names say.
    Required<TextExtended> timeTotal, timeLeft, timeLeftMinSec, timeLeftSec;
    /// Each is shown and hidden together with its parent.
    Required<Button> buttonBuild, buttonBoostBuild;
    Required<TextExtended> costBoost;
    /// Shown while the player has too little experience.
    Required<Node> lockUpgrade;
    Required<TextExtended> lockAmount;
    /// Shown while a build runs.
    Required<Node> makeBuild;
    Required<ProgressBarBinding> progressBuild;
    Required<Button> close;

    void Fields(FieldVisitor& v) override;
};

/// Offers the next level of a place, or counts a running build down. It starts hidden.
class UpgradeInfoPanel : public ScreenOf<UpgradeInfoSettngs> {
public:
    Event<> onBuild, onBoost, onClose;

    UpgradeInfoPanel(const Ref<Node>& pattern, const Ref<Node>& page);

    void ShowOffer(LevelStep step, int experience);
    /// The boost button comes a second later, so that a double tap on "Build" spends no gold.
    void ShowRunning(LevelStep step);
    void ShowCountdown(const UpgradeState& state, int timeSec);
    /// The boost costs more than the player has.
    void ShowNoResource();
    void Dismiss() override { onClose.Raise(); }

private:
    void ShowLevel(LevelStep step, bool isRunning);
    void VisibleButtonBuild(bool visible) { settings->buttonBuild->GetNode().Parent()->SetActive(visible); }
    void VisibleButtonBoost(bool visible) {
        settings->buttonBoostBuild->GetNode().Parent()->SetActive(visible);
    }
    /// Hides the other three.
    void ShowTime(const Ref<TextExtended>& field, TimeSpan time);

    /// Brings the boost button or the lock.
    Timer delayedPart;
};

class CompleteBuildSettings : public BuildLevelSettings {
public:
    Required<Button> buttonOk;

    void Fields(FieldVisitor& v) override;
};

/// Tells that a level stands, until its OK is pressed. It starts hidden.
class CompleteBuildPanel : public ScreenOf<CompleteBuildSettings> {
public:
    CompleteBuildPanel(const Ref<Node>& pattern, const Ref<Node>& page);

    void ShowLevel(LevelStep step);
};

} // namespace Tessaron
