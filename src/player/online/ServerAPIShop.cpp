/*
 * Loads products and deals, records purchases and claims rewards for watched ads. Each method
 * builds one call and returns it as a `Request`. The clock's offset and the passwords for ad
 * rewards are looked up while the call is built, so `Clock` and `Services` must be there by then.
 */
#include "platform/storage/Services.h"
#include "player/online/ServerAPI.h"
#include "player/online/ServerCall.h"

Request<std::vector<Product>> ServerAPI::LoadShopProducts(Text userID, Text itemsActive) {
    return CallFor(userID, "LoadShopProducts")
        .With("offsetLocalHours", The<Clock>().utcOffset.Hours())
        .With("itemsActive", itemsActive)
        .GetAnyBody<std::vector<Product>>();
}

Request<std::vector<Product>> ServerAPI::LoadAllShopProducts() {
    return Call("Player", "Products").GetJson<std::vector<Product>>();
}

// Sends the same local offset in hours as `LoadShopProducts`, so a change of its unit or sign has
// to be made in both.
Request<bool> ServerAPI::SavePurchasing(Text userID, Text idProduct, Text tokenRecept) {
    return CallFor(userID, "SavePurchasing")
        .With("idProduct", idProduct)
        .With("tokenRecept", tokenRecept)
        .With("offsetLocalHours", The<Clock>().utcOffset.Hours())
        .Post<bool>();
}

Request<IServerAPI::Package> ServerAPI::LoadDalyDealsBox(Text userID, Text idProduct) {
    return CallFor(userID, "DalyDealsBox").With("idProduct", idProduct).GetJson<Package>();
}

Request<std::shared_ptr<DalyDeals>> ServerAPI::LoadDeals(Text userID) {
    return CallFor(userID, "GetDeals").GetJson<std::shared_ptr<DalyDeals>>();
}

Request<bool> ServerAPI::RewardForAds(Text userID) {
    return CallFor(userID, "RewardForAds")
        .With("password", The<Services>().Get("adRewardPassword"))
        .Get<bool>();
}

// Differs from the overload above in its server function, its password entry and its answer: a
// package and not a bool.
Request<IServerAPI::Package> ServerAPI::RewardForAds(Text userID, Text tagPackage, int rewardAmount) {
    return CallFor(userID, "RewardForAds2")
        .With("password", The<Services>().Get("adPackagePassword"))
        .With("tagPackage", tagPackage)
        .With("rewardAmount", rewardAmount)
        .GetJson<Package>();
}
