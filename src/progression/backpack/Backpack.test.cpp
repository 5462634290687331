/*
 * Tests the backpack through the buttons that a player presses, and the window of a part by
 * itself. Tiles are read back as text, each as name and count, so that one comparison covers
 * content and order.
 */
#include "player/cards/GachaUser.h"
#include "progression/backpack/CardItemView.h"
#include "progression/backpack/EquipInfoPopupUI.h"
#include "progression/cards/CardInfoPopupUI.h"
#include "testing/FramedGame.h"

#include <doctest/doctest.h>

TEST_CASE("the backpack shows what the player has now, and a tile tells what it is") {
    FramedGame game;
    auto& cards = The<GameData>().Objects.Get<GachaUser>()->Cards;
    cards = {{"warrior", 3}, {"worker", 2}, {"gateKey", 1}};
    const auto tiles = [&] {
        std::string shown;
        for (const auto& tile : game.canvas->GetAllInChildren<CardItemView>())
            shown += tile->GetNode().name + "=" + tile->countText->Text() + " ";
        return shown;
    };
    game.Press("Bag");
    game.Press("Cards");
    CHECK(tiles() == "warrior=3 worker=2 gateKey=1 ");
    game.Press("Parts");
    CHECK(tiles() == "attack=6 ");
    game.Press("Close");
    // Closing switches the panel off, and its tiles no longer count as shown.
    CHECK(tiles() == "");
    CHECK(game.frame->tabs->OpenBackpack()->IsOn());

    // The entry stays with a count of zero, and reopening has to read the cards again and leave
    // that tile out.
    cards["worker"] = 0;
    game.Press("Map");
    game.Press("Bag");
    CHECK(tiles() == "warrior=3 gateKey=1 ");
    game.Press("gateKey");
    CHECK(game.canvas->GetInChildren<CardInfoPopupUI>()->txtDescription->Text() == Localized("gateKeyDsc"));
}

TEST_CASE("the plain window of a part describes it") {
    StagedGame game;
    const auto window = Screen::PutUp("backpack/PartInfo", "Canvas")->Root();
    window->Get<EquipInfoPopupUI>()->Init("reload");
    CHECK(game.TextAt(window, "Text") == Localized("reloadDsc"));
    game.Press("Close");
    // The window goes only after its closing animation, so time has to pass before the reference
    // is null.
    game.Seconds(0.5);
    CHECK_FALSE(window);
}
