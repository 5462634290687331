#pragma once

#include "engine/paint/Box.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "screens/loading/LoadTipUI.h"

/// The page that is shown where a phone would show an advertisement: a tip, a bar and a cross.
class AdStandInPage : public Component {
public:
    Required<Label> notice;
    Required<Box> progress;
    Required<Button> close;
    Required<TipSimpleSettings> tip;

    /// Just before it closes by itself.
    Event<> onPlayedToEnd;
    Event<> onClosed;

    void Fields(FieldVisitor& v) override;

    /// The page destroys itself after that many unscaled seconds, or when its cross is pressed.
    void Play(float seconds, bool promiseReward);

private:
    void ShowTip() const;
    Routine CountDown(float seconds, bool promiseReward);
    void Close();
};
