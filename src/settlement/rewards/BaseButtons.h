#pragma once

#include "engine/paint/Label.h"
#include "engine/scene/OwnNode.h"

class BtnOffer;
class LockedTimeItem;
struct CommanderInfo;

/// On a button that gives gold.
class GoldButtonSettings : public Component {
public:
    Required<Label> amount;

    void Fields(FieldVisitor& v) override;
};

/// The buttons at the edge of a base page: gold for a video, free gold, the shop and the special offer. Calls
/// for a button that the page does not have do nothing.
class BaseButtons : public Tracked {
public:
    using OnPress = std::function<void()>;

    /// They stand where the page wants them already, and end with this. Any may be null.
    struct Nodes {
        Ref<Node> ads, freeGold, shop, offer;
    };

    BaseButtons(const Nodes& nodes, std::shared_ptr<const CommanderInfo> player);

    /// The button can be pressed once its lock has run out.
    void ShowButtonAdvertisement(int amount, OnPress onPress);
    /// Leaves the button in sight, and starts its next lock if a video has been watched since the last.
    void LockButtonAdvertisement();
    void HideButtonAdvertisement();

    void ShowButtonFreeGold(int amount, OnPress onPress);
    void HideButtonFreeGold();
    /// Until the free gold can be taken.
    TimeSpan TimeFreeChest() const;

    void ShowButtonShop(OnPress onPress);
    void HideButtonShop();

    Ref<BtnOffer> Offer() const { return offer; }

private:
    void Bind(const Ref<Node>& button, OnPress onPress);
    void RunAdsLock();

    std::shared_ptr<const CommanderInfo> player;
    Ref<Node> adsButton, freeGoldButton;
    Owned<LockedTimeItem> lockedAdsChest, lockedFreeChest;
    OwnNode shopButton, offerButton;
    Ref<BtnOffer> offer;
};
