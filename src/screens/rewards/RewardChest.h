#pragma once

#include "engine/paint/Image.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"
#include "foundation/ui/elements/TextExtended.h"
#include "screens/flyins/ChestCoins.h"

class RewardRenderSettings : public Component {
public:
    /// The parent of each is its whole display, and below each lies the source of its tokens.
    Required<TextExtended> countGold, countFlags;
    Required<Button> ok;     ///< Stands beside the offer of a video.
    Required<Button> okOnly; ///< Stands alone.
    Required<Button> ads;
    Required<Image> adsBtnImageUI;
    SpriteName ads2, ads3, ads5;
    float closeDurationSec = 1;
    ChestCoins::ChestCoinsData sourceResource;

    void Fields(FieldVisitor& v) override;
};

/// What all windows with a chest share: an amount, and tokens that leap out when the player confirms it. The
/// window pays nothing itself. Its templates start from "rewards/Chest".
class RewardChest : public ScreenOf<RewardRenderSettings> {
public:
    Event<> onOpened;
    /// Once, with the first press of `Ok` or `OkOnly`.
    Event<> onConfirm;
    /// Hand each token to a collector of the top bar.
    Event<ResourceRender2D&> onSpawnedResource;

    explicit RewardChest(const Ref<Node>& pattern);

    Event<>& Ok() const { return settings->ok->onClick; }
    Event<>& OkOnly() const { return settings->okOnly->onClick; }
    Event<>& Ads() const { return settings->ads->onClick; }
    bool IsConfirmed() const { return confirmed; }
    void AllowConfirm(bool allowed) { settings->ok->interactable = settings->okOnly->interactable = allowed; }

    /// With the button that stands alone.
    void OpenGold(int amount);
    /// Calls back after `closeDurationSec`, or at once when the window is gone. A second call is ignored.
    void Close(std::function<void()> onFinish);
    /// Hands on no more tokens. The window stays as it is.
    void Hide() { onSpawnedResource.Clear(); }

protected:
    /// Switches that display on, and lets the burst come from it with that tag.
    void ShowAmount(TextExtended& count, int amount, std::string tag);
    /// With an offer `ok` takes the place of `okOnly`.
    void ShowConfirmButton(bool withOffer);
    /// An empty name keeps the picture that the button has.
    void ShowAdsButton(const std::string& picture);

private:
    void OnClipEvent(const std::string& text);

    Owned<ChestCoins> source;
    bool confirmed = false;
};
