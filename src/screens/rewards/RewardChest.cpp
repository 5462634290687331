/*
 * Drives a chest window from the amount shown to the tokens that leap out on confirming.
 * `ShowAmount` builds the token source, the confirm buttons make it burst, and each token goes on
 * to whoever listens to `onSpawnedResource`. Events of the window's animation are passed on as
 * `onOpened` and log entries.
 */
#include "screens/rewards/RewardChest.h"

#include "foundation/log/Log.h"

COMPONENT(RewardRenderSettings, countGold, countFlags, ok, okOnly, ads, adsBtnImageUI, ads2, ads3, ads5,
          closeDurationSec, sourceResource)

RewardChest::RewardChest(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    Anim().onEvent.Add(*this, [this](const std::string& text) { OnClipEvent(text); });
    for (auto* click : {&Ok(), &OkOnly()})
        click->Add(*this, [this] {
            // Needs the source from `ShowAmount`, so an amount must be shown before a button can
            // be pressed. Every press lets tokens out, but `exchange` lets only the first raise
            // `onConfirm`.
            source->Spawn();
            if (!std::exchange(confirmed, true))
                onConfirm.Raise();
        });
}

void RewardChest::OpenGold(int amount) {
    ShowAmount(*settings->countGold, amount, "gold");
    ShowConfirmButton(false);
    settings->ads->GetNode().SetActive(false);
    Open();
}

void RewardChest::Close(std::function<void()> onFinish) {
    // Without a root there is no closing to wait for, and the callback, which may be empty, runs
    // straight away.
    if (root)
        CloseThen(settings->closeDurationSec, std::move(onFinish));
    else if (onFinish)
        onFinish();
}

void RewardChest::ShowAmount(TextExtended& count, int amount, std::string tag) {
    source = Make<ChestCoins>(count.GetNode(), settings->sourceResource, std::move(tag));
    source->onSpawn.Add(*this, [this](ResourceRender2D& token) {
        // A token that nobody flies away would stay lying on the window.
        onSpawnedResource.Any() ? onSpawnedResource.Raise(token) : token.Hide();
    });
    // The parent is the whole display, icon and all, so the count alone would not be enough.
    count.GetNode().Parent()->SetActive(true);
    count.AddValue(amount);
}

void RewardChest::ShowConfirmButton(bool withOffer) {
    settings->ok->GetNode().SetActive(withOffer);
    settings->okOnly->GetNode().SetActive(!withOffer);
}

void RewardChest::ShowAdsButton(const std::string& picture) {
    if (!picture.empty())
        settings->adsBtnImageUI->sprite = picture;
    settings->ads->GetNode().SetActive(true);
}

void RewardChest::OnClipEvent(const std::string& text) {
    if (text == "opened") {
        onOpened.Raise();
        Log::ShowScreen("reward_opened");
    } else if (text == "closed") {
        Log::ShowScreen("reward_closed");
    }
}
