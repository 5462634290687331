/*
 * Fills leaderboards with invented ranks and checks which rows appear, what can be attacked, where
 * the list scrolls and how the board climbs. The rows are summed up as one letter each, so a whole
 * list is compared at once. Where a position on the screen matters, the cases test whether a
 * button can be pressed or measure distances between nodes. The last case covers the friends'
 * panel, including what it logs when destroyed.
 */
#include "screens/leaders/FriendsRender.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

namespace {

// Both ends are included, and `last` below `first` gives an empty list. Names and ids carry the
// place, so a check can tell whose row it met.
std::vector<LeaderboardRender::Row> Places(int first, int last) {
    std::vector<LeaderboardRender::Row> rows;
    for (int place = first; place <= last; ++place)
        rows.push_back(
            {"id" + std::to_string(place), place, 1000 - place, "Player " + std::to_string(place)});
    return rows;
}

struct Leaders : StagedGame {
    const Owned<LeaderboardRender> board =
        Make<LeaderboardRender>(The<Templates>().Get("leaders/Panel"), "Canvas");
    const Ref<ScrollView> view = board->Root()->GetInChildren<ScrollView>();

    void Fill(int first, int last, int own, int before = 0) {
        // Each fill adds five empty rows, which pile up over the fills of a case.
        board->SetRows(Places(first, last), {.position = own}, before, 5);
        Seconds(0.5);
    }
    /// A letter for each row: the Player, one to Attack, another Enemy, or one below.
    std::string Kinds() const {
        std::string kinds;
        // The order of the tests matters: the player's row is known by its rename button, and only
        // then does a missing attack button mean a row below.
        for (const auto& row : board->RowsRender())
            kinds += row->changedNickname ? 'P' : !row->attack ? '-' : row->attack->IsLive() ? 'A' : 'E';
        return kinds;
    }
};

} // namespace

TEST_CASE("the three above the player can be attacked, and the leader takes on the runner-up") {
    Leaders game;
    // Places 5 to 9 are above, 11 to 60 below, and 61 to 70 are too far down to be listed.
    game.Fill(5, 70, 10);
    CHECK_MESSAGE(game.Kinds() == "EEEEEP" + std::string(50, '-'), "nobody listens");
    std::string attacked;
    game.board->AttackAtPlayer.Add(game,
                                   [&](const auto& id, const auto& name) { attacked = id + " " + name; });
    // Filled again, because a row decides on its button when it is made.
    game.Fill(5, 70, 10);
    CHECK(game.Kinds() == "EEAAAP" + std::string(50, '-'));
    // Index 6 is place 11, directly below the player; only that row has a shadow.
    CHECK(game.board->RowsRender()[6]->shadow->ActiveSelf());
    CHECK_FALSE(game.board->RowsRender()[7]->shadow->ActiveSelf());
    game.Press("Attack");
    CHECK(attacked == "id7 Player 7");

    game.Fill(1, 4, 1);
    CHECK(game.Kinds() == "PA--");
    // Ten empty rows remain from the two earlier fills, and the ranked ones must still stand
    // before them.
    CHECK(game.board->RowsRender()[0]->GetNode().SiblingIndex() == 0);
    game.board->onCallChangeNickname.Add(game, [&] { game.board->ChangePlayerName("Ann"); });
    game.Press("Rename");
    CHECK(game.board->RowsRender()[0]->namePlayer->Text() == "Ann");
    CHECK(game.board->RowsRender()[0]->namePlayerChanged->Text() == "Ann");
}

TEST_CASE("the player's row is in view, whatever the length of the list") {
    for (const auto [last, own] : {std::pair{1, 1}, {4, 4}, {5, 5}, {12, 7}, {50, 1}, {50, 25}, {50, 50}}) {
        Leaders game;
        game.board->AttackAtPlayer.Add(game, [](const auto&, const auto&) {});
        game.Fill(1, last, own);
        INFO(last, " rows, place ", own);
        CHECK(game.CanPress("Rename"));
        // A third attack button exists only from place 4 on, and must then be in view together
        // with the player's row.
        CHECK(game.CanPress("Attack#3") == (own > 3));
    }
    Leaders game;
    // An empty list with an earlier place that would otherwise start a climb.
    game.Fill(1, 0, 7, 9);
    game.board->ChangePlayerName("Nobody");
    CHECK(game.view->NormalizedPosition().y == 0);
}

TEST_CASE("the board climbs from the old place, or from the last row, exactly to the player's") {
    // Place 13 is listed in the first pair. In the second the list ends at 12, so that row stands
    // in for it.
    for (const auto [last, start] : {std::pair{20, 13}, {12, 12}}) {
        Leaders game;
        game.Fill(8, last, 10, 13);
        const auto rows = game.board->RowsRender();
        const auto own = rows[2];
        const auto above = [&](const auto& row) {
            return row->GetNode().Position().y - own->oldBoard->Position().y;
        };
        CHECK(own->oldBoard->Parent() == &rows[start - 8]->GetNode());
        CHECK(own->deltaPositions->Text() == "3");
        // Half a second into the fill, the delay before the climb still runs.
        CHECK_FALSE_MESSAGE(own->oldBoard->ActiveSelf(), "it waits half below the edge of the list");
        const float atStart = above(rows[start - 8]);
        float beforeEnd = 0;
        CHECK(game.Until([&] {
            const bool arrived = own->oldBoard->Parent() == &own->GetNode();
            // Keeps the last distance measured before the board returns to its own row, since
            // afterwards it would be right in any case.
            beforeEnd = arrived ? beforeEnd : above(own);
            return arrived;
        }));
        // The board must end at the same distance from the player's row as it began from the old
        // one, within one unit.
        CHECK(std::abs(beforeEnd - atStart) <= 1);
        CHECK(own->oldBoard->ActiveSelf());
    }
}

TEST_CASE("scores have spaced digits and smaller lower groups") {
    // 99'999 is the last score in one group, and the others have zeros that must not be lost from
    // the lower groups.
    for (const auto& [score, text] : {std::pair{0, "0 "},
                                      {99'999, "9 9 9 9 9 "},
                                      {100'005, "1 0 0  <size=30>0 0 5  </size>"},
                                      {2'050'007, "2  <size=38>0 5 0  </size><size=30>007</size>"}})
        CHECK(LeaderboardRender::ShortingScore(score) == text);
}

TEST_CASE("a waiting fill runs at the next showing only, and the containers at the top fill in order") {
    Leaders game;
    int fills = 0;
    game.board->TaskSetRows = [&] { ++fills; };
    game.board->Show();
    game.board->Show();
    CHECK(fills == 1);

    // A null item asks for any free container. Creating the node inside the first one fills it for
    // the checks below.
    const auto item = Node::Create("Item", game.board->GetFreeTopAnchor(Ref<Node>()));
    CHECK(item->Parent() == game.board->GetFreeTopAnchor(0));
    CHECK_FALSE(game.board->GetFreeTopAnchor(item));
    // The canvas sits in neither container, so it is offered the second, the only one still empty.
    CHECK(game.board->GetFreeTopAnchor(game.canvas) == game.board->GetFreeTopAnchor(1));
}

TEST_CASE("the friends' panel lists, invites and closes") {
    StagedGame game;
    auto friends = Make<FriendsRender>(game.Spawn("leaders/Friends", game.canvas));
    friends->onClose.Add(game, [&] { game.screensLogged += "(closed) "; });
    friends->InviteFriend()->onClick.Add(game, [&] { friends->ShowProcessingInvite(); });
    friends->Show(Places(1, 3), {.position = 2});
    CHECK(friends->Leaderboard().RowsRender().size() == 3);
    game.Press("Invite");
    CHECK_FALSE(game.CanPress("Share"));
    game.Press("Close");
    friends.reset();
    // One entry each comes from showing and hiding; destruction then adds those of the inner
    // leaderboard and of the panel.
    CHECK(game.screensLogged == "friends friends (closed) lb friends ");
    // The panel stood in the canvas before it was taken over, and goes with its owner all the
    // same.
    CHECK(game.canvas->ChildCount() == 0);
}
