#pragma once

#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"
#include "foundation/ui/elements/TextExtended.h"

class NoMoneyScreenSettings : public Component {
public:
    Required<Node> adsRoot;
    Required<Button> ads, ads2;
    Ref<TextExtended> amountGoldReward;

    void Fields(FieldVisitor& v) override;
};

/// Tells that gold is short, and may offer some for a video. It is hidden until it is opened.
class NoMoneyScreen : public ScreenOf<NoMoneyScreenSettings> {
public:
    /// Called by every `Close`.
    std::function<void()> onClose;

    explicit NoMoneyScreen(const Ref<Node>& pattern);
    /// Takes over a dialog that stands already.
    explicit NoMoneyScreen(NoMoneyScreenSettings& standing);

    /// After a video button was pressed no button works: the caller closes the dialog when the video is over.
    void Open(bool adsShow, int amountGold, std::function<void()> onClick);
    void ShowButtonAds(int amountGold, std::function<void()> onClick);
    void Close();
    void Dismiss() override;

private:
    void HideOffer();
    void ForgetButtons();

    bool isWatching = false;
};
