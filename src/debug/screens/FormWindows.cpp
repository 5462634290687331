/*
 * Opens one window per routine over the lobby frame, wires its callbacks and suspends until the
 * window has ended. Callbacks capture the routine's locals by reference, which works because those
 * locals live in the coroutine's frame while it waits. Profile, server, templates and top bar come
 * from the shared `LobbyFrame`, so that has to be loaded before any of these routines runs.
 */
#include "debug/screens/FormWindows.h"

#include "engine/scene/Templates.h"
#include "player/TroopKind.h"
#include "player/local/FakeServerAPI.h"
#include "progression/avatars/AvatarManager.h"
#include "screens/forms/ChangeNicknameRender.h"
#include "screens/forms/CurtainBattleRender.h"
#include "screens/forms/MatchOverRender.h"
#include "screens/forms/NewShipRender.h"
#include "screens/forms/ReviewRender.h"
#include "screens/forms/SimpleFormRender.h"
#include "screens/leaders/FriendsRender.h"
#include "screens/prematch/StartMatchRender.h"

namespace {

constexpr int ownPlace = 121;

/// Twelve places, with the player in the sixth.
std::vector<LeaderboardRender::Row> SampleRows(const std::string& playerName) {
    const std::array names{"Iron Miller", "Sunny Fir", "Barley Duke", "Lady Fern", "Old Mason"};
    std::vector<LeaderboardRender::Row> rows;
    for (int i = 0; i < 12; ++i) {
        // The places run from 116 to 126 and on to 127 for `i` = 11. At `i` = 5 the place is 121,
        // the score is 470 - 85 = 385, and the player's name replaces the sample one. Friends are
        // `i` = 3, 7 and 11.
        const int place = ownPlace - 5 + i;
        rows.push_back({std::to_string(place), place, 470 - 17 * i,
                        place == ownPlace ? playerName : names[i % names.size()], i % 4 == 3});
    }
    return rows;
}

} // namespace

Routine FormWindows::Versus(bool withBonuses) {
    const auto screen = Make<StartMatchRender>(frame->Pattern("Attack"));
    std::string outcome;
    // The buttons only record the outcome. Closing and the choice of what follows stay in the
    // routine below, which wakes once the text is no longer empty.
    screen->Open([&] { outcome = "cancel"; }, [&] { outcome = "attack"; }, frame->Me().Name, "Barley Duke",
                 AvatarManager::Instance()->GetSprite(), frame->Me().Experience, 388);
    if (withBonuses)
        screen->OpenBonus(130, false, {});
    co_await Until([&] { return !outcome.empty(); });
    fmt::print("versus: {}\n", outcome);
    screen->Close();
    // After an attack the curtain starts from the position of the screen's root, and its end is
    // awaited instead of the screen's.
    if (outcome == "attack")
        co_await Curtain(screen->Root()->Position());
    else
        co_await screen->Closed();
}

Routine FormWindows::Curtain(Vec3 from) {
    const auto curtain = Make<CurtainBattleRender>(frame->Pattern("Curtain"), from);
    curtain->Open();
    co_await GameSeconds(0.8);
    curtain->Close(true);
    co_await Next(curtain->onDestroyed);
}

Routine FormWindows::Avatars() {
    const auto window = Make<Screen>(The<Templates>().Get("bench/Avatars"), "Canvas");
    const auto manager = AvatarManager::Instance();
    // Selecting an avatar and paying for it arrive separately: this callback updates the bar, and
    // the subscription below sends the cost to the server.
    manager->Init(frame->Me().MoneyPoint, *window, [&](const std::string& id) {
        fmt::print("avatar: {} gold {}\n", frame->Me().AvatarURL, frame->Me().MoneyPoint);
        frame->bar->SetAvatar(id);
    });
    manager->OnSelectionChanged.Add(*window, [&](int cost) {
        // The cast relies on the server being the `FakeServerAPI` that `LobbyFrame` creates.
        frame->game->Server.As<FakeServerAPI>()->ChangeAvatar(manager->selectedId, cost);
    });
    co_await Next(window->Root()->Find("Close")->Get<Button>()->onClick);
    window->Close();
    co_await window->Closed();
}

Routine FormWindows::Nickname() {
    const auto form = Make<ChangeNicknameRender>(frame->Pattern("ChangeNickname"));
    form->Open(frame->Me().Name, [&](const std::string& name) {
        // The form is closed without a `co_await` on the server's routine, so nothing here looks
        // at its result.
        frame->game->Server->ChangeNickname(frame->Me().ID, name).Run();
        form->Close();
    });
    co_await form->Closed();
}

Routine FormWindows::DeleteAccount() {
    const auto form = Make<ReviewRender>(frame->Pattern("MessageYesNo"));
    // Either answer just closes the form; no account is touched.
    form->Open([&](bool) { form->Close(); });
    co_await form->Closed();
}

Routine FormWindows::Rating() {
    const auto form = Make<ReviewRender>(The<Templates>().Get("forms/Question"));
    // Shared by every ending. A dislike closes at once, while a like opens the second question on
    // the same form, whose two callbacks both end here.
    const auto close = [&] { form->Close(); };
    form->OpenNiceGame(
        [&](bool likes) { likes ? form->OpenVoiceGame([&](bool) { close(); }, close) : close(); });
    co_await form->Closed();
}

Routine FormWindows::Message() {
    const auto form = Make<SimpleFormRender>(The<Templates>().Get("bench/Message"));
    form->Open();
    co_await Next(form->onDestroyed);
}

Routine FormWindows::NewTroop() {
    const auto form = Make<NewShipRender>(frame->Pattern("NewShip"));
    // The counter grows with each call and the remainder wraps it, so after the last kind the
    // first one comes again.
    form->Open(TroopKind::All()[troopsShown++ % TroopKind::All().size()].id);
    co_await Next(form->Ok());
    form->Close();
    co_await form->Closed();
}

Routine FormWindows::MatchOver() {
    const auto form = Make<MatchOverRender>(frame->Pattern("MatchOver"));
    // Turn 0 passes (true, false) for the win, turn 1 (false, false) for the defeat and turn 2
    // (false, true) for the draw. The fourth call starts over with a win.
    const int turn = matchesShown++ % 3;
    form->Open(turn == 0, turn == 2);
    form->SetSiblingIndex(1);
    co_await GameSeconds(2);
    form->Close();
    co_await form->Closed();
}

Routine FormWindows::NoMoney() {
    // The dialog comes from the troop page and is held here by reference only. The callback has
    // its own copy of that reference.
    const Ref<NoMoneyScreen> dialog = frame->troopPage->NoMoney();
    dialog->Open(true, 600, [dialog] { dialog->Close(); });
    co_await dialog->Closed();
}

Routine FormWindows::Leaders() {
    const auto board = Make<LeaderboardRender>(The<Templates>().Get("leaders/Panel"), "Canvas");
    board->AttackAtPlayer.Add(*board,
                              [](const auto&, const auto& name) { fmt::print("leaders: {}\n", name); });
    // The old place is 124 and the present one 121, so the board gets a climb of three places,
    // with 5 empty rows.
    board->SetRows(SampleRows(frame->Me().Name), {.position = ownPlace}, ownPlace + 3, 5);
    co_await Next(board->Root()->Find("Close")->Get<Button>()->onClick);
    board->Close();
    co_await board->Closed();
}

Routine FormWindows::Friends() {
    const auto friends = Make<FriendsRender>(The<Templates>().Get("leaders/Friends"), "Canvas");
    friends->Show(SampleRows(frame->Me().Name), {.position = ownPlace});
    friends->InviteFriend()->onClick.Add(*friends, [&] { friends->ShowProcessingInvite(); });
    // Here the window's own `onClose` ends the routine; there is no `Close` call as in the
    // leaderboard above.
    co_await Next(friends->onClose);
}
