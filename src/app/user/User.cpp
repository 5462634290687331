/*
 * Turns what the player earns in a run into changes of the profile: flags caught by the magnet
 * become experience, and quests and videos pay gold or parts. The magnet works from construction
 * on. `Load` has to come after the quest player is registered in `GameData`, because without one
 * it subscribes to nothing.
 */
#include "app/user/User.h"

#include "app/Game.h"
#include "app/config/RemoteConfig.h"
#include "app/store/ITessaronStore.h"
#include "player/GameData.h"
#include "player/quests/Player.h"
#include "player/server/IServerAPI.h"
#include "screens/draw/Magnet.h"
#include "shop/rewards/RewardMaster.h"

User::User() {
    ActivateMagnet();
    The<GameData>().Objects.Registry(*this);
}

bool User::HasEndedVideos() const {
    return IsPaying() && RemoteConfig::Bool("Ads_PayToDisable_bool");
}

int User::GetRank() const {
    // Counts the thresholds strictly below the experience: 100 has passed only 0 and gives rank 1,
    // while 101 has passed 0 and 100 and gives rank 2. With 0 none is passed, and the maximum
    // lifts the rank to 1.
    const auto passed = std::ranges::lower_bound(levels, Profile().Experience) - levels.begin();
    return std::max(1, static_cast<int>(passed));
}

void User::ActivateMagnet() {
    const auto store = The<GameData>().Store();
    magnet = Make<Magnet>(store ? store->User().defaultMagnet : HoowerData());
    magnet->Activate();
    magnet->onMagneted.Add(*this, [this](IMagneticObject& piece) {
        // Pieces of other kinds are ignored. The amount is emptied as it is read, so a flag that
        // arrives twice pays once.
        if (auto* flag = dynamic_cast<FlyFlagState*>(&piece))
            Profile().Experience += std::exchange(flag->amount, 0);
    });
}

void User::Take(FlyFlagState& flyFlag) {
    magnet->Add(flyFlag);
}

void User::Load() {
    const auto player = The<GameData>().Objects.Get<Quests::Player>();
    if (!player)
        return;
    player->onChangeGold.Add(*this, [this](int gold) {
        onChangedInfo.Raise(Profile());
        Profile().AddGold(gold);
    });
    player->onChangeParts.Add(*this, [this](const PartShipData& part) {
        Profile().AddParts({part});
        onChangedInfo.Raise(Profile());
    });
}

Routine User::Gold(Ref<Game> game, int amount, OnUpdateResource onUpdateResource) {
    const auto reward = std::make_shared<IServerAPI::Package>();
    // Has to be read before the request is made, as the comparison after it shows whether the gold
    // is already in this record.
    const int goldBefore = Profile().MoneyPoint;
    auto request = game->Server->RewardForAds(Profile().ID, "gold", amount);
    // The local server pays into this very record as soon as it is asked; another has a record of its own.
    const bool booked = Profile().MoneyPoint != goldBefore;
    co_await request.OnOk(*this, [reward](const auto& answer) { *reward = answer; }).Run()->WaitFinished();
    // Without an answer the routine ends silently: the callback does not even get its closing "".
    if (!*reward)
        co_return;

    const auto tell = [&](const std::string& kind) {
        if (onUpdateResource)
            onUpdateResource(kind, **reward);
    };
    if (const int gold = (*reward)->gold) {
        const auto arrive = [&] {
            if (!booked)
                Profile().AddGold(gold);
            tell("gold");
        };
        co_await RewardMaster::ShowGold(game->Store->Screen("RewardGoldAds"), gold, arrive, false);
    }
    tell("");
}
