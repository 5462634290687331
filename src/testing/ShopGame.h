#pragma once

#include "app/Game.h"
#include "app/user/User.h"
#include "debug/shop/ShopBench.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "foundation/log/Log.h"
#include "player/local/FakeServerAPI.h"
#include "shop/Shop.h"
#include "testing/HeadlessGame.h"

#include <fmt/format.h>

/// The scene "shop", with its player loaded.
class ShopGame : public HeadlessGame {
public:
    Ref<ShopBench> bench;
    Ref<Game> game;
    /// What the shop's events and the purchase reports said, each followed by a semicolon.
    std::string heard;

    ShopGame() {
        step = 1.0 / 20;
        The<Scene>().Load("shop");
        Frames(10);
        bench = The<Scene>().Find("Bench")->Get<ShopBench>();
        game = bench->GetGame();
        game->Shop->onBuyProduct.Add(*this, [this] { heard += "bought;"; });
        game->Shop->onUpdateResource.Add(*this, [this](const std::string& kind, int amount) {
            heard += fmt::format("{} {};", kind, amount);
        });
        The<Log>().onEvent.Add(*this, [this](const auto&, const auto& what, Log::Parameters data) {
            if (what == "purchased")
                heard += fmt::format("{} {} {};", data["ProductID"], data["Price"], data["Currency"]);
        });
    }
    ~ShopGame() override { realServer.reset(); }

    CommanderInfo& Me() const { return game->User->Profile(); }
    /// The record as it would be read after quitting now.
    std::shared_ptr<CommanderInfo> Saved() const { return FakeServerAPI::LoadLocalUserInfo(Me().ID); }

    /// The copy of a template that is switched on, or null.
    static Ref<Node> Up(const std::string& name) { return The<Scene>().Find(name + "(Clone)"); }
    static std::string Text(const std::string& screen, std::string_view path) {
        return Up(screen)->Find(path)->Get<Label>()->Text();
    }
    void ClickOn(const std::string& screen, std::string_view path) {
        Seconds(0.5);
        Click(Up(screen)->Find(path));
        Frames(3);
    }
    /// Waits for the gold window, confirms it, and answers the amount that it showed.
    int ConfirmGold() {
        if (!Until([] { return bool(Up("RewardGoldAds")); }))
            throw Absent("no gold window has opened");
        const int shown = std::stoi(Text("RewardGoldAds", "Gold/Label"));
        Seconds(1.2);
        Press("OK");
        Seconds(1.5);
        return shown;
    }

    /// From now on the server grants nothing: it says no, or it fails.
    void BreakServer(bool fails) { realServer = std::exchange(game->Server, Make<BrokenServer>(fails)); }

private:
    struct BrokenServer : FakeServerAPI {
        bool fails;

        explicit BrokenServer(bool fails) : fails(fails) {}
        template <class T> Request<T> Nothing() {
            return fails ? Request<T>::Failed("down") : Request<T>::Ready({});
        }
        Request<bool> SavePurchasing(Text, Text, Text) override { return Nothing<bool>(); }
        Request<Package> RewardForAds(Text, Text, int) override { return Nothing<Package>(); }
    };

    Owned<IServerAPI> realServer;
};
