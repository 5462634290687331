/*
 * Fills the reward chest with gold or flags, sets the buttons that go with gold, and opens it.
 */
#include "shop/rewards/RewardRender.h"

#include "engine/core/OrderedMap.h"

void RewardRender::OpenGoldWithAds(int amount, int rewardMulty) {
    const OrderedMap<int, SpriteName> pictures{{2, settings->ads2}, {3, settings->ads3}, {5, settings->ads5}};
    const auto* picture = pictures.Find(rewardMulty);
    ShowAmount(*settings->countGold, amount, "gold");
    ShowConfirmButton(true);
    // A multiplier such as 4 has no entry, so it gets an empty sprite name.
    ShowAdsButton(picture ? *picture : SpriteName());
    Open();
}

void RewardRender::OpenFlags(int amount) {
    ShowAmount(*settings->countFlags, amount, "flags");
    Open();
}
