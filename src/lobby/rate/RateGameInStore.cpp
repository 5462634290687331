/*
 * Decides after a fight whether to ask for a rating, opens the question and acts on the answer.
 * IsDue weighs the last fight, the number of wins, the stored mark and whether a review can be
 * reached. Open sets that mark, and its callbacks lead to Rate and Close.
 */
#include "lobby/rate/RateGameInStore.h"

#include "app/user/User.h"
#include "lobby/rate/RateGamePanel.h"
#include "platform/device/Device.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/Services.h"
#include "platform/storage/Settings.h"
#include "screens/turns/Turn.h"

namespace {

constexpr int winsOfANewcomer = 3;
constexpr float secondsOfAShortFight = 120;

bool HasOwnReview() {
    return The<Device>().platform == PlatformKind::Android || The<Device>().insideEditor;
}

} // namespace

bool RateGameInStore::Voted() {
    return The<Settings>().GetInt(askedKey) == 1;
}

bool RateGameInStore::IsDue(const User& user) {
    const auto& fight = user.lastFight;
    // The record of a draw names the player as its winner, too.
    const bool won =
        fight && !fight->draw && fight->verdict != Verdict::DRAW && fight->idWinner == user.Profile().ID;
    // The limits themselves are not enough: 120 seconds or 3 wins fail, 121 seconds and 4 wins
    // pass.
    return won && fight->duration > secondsOfAShortFight &&
           user.Profile().Stats.FightsWin > winsOfANewcomer && !Voted() &&
           (HasOwnReview() || !The<Services>().Get("reviewUrl").empty());
}

Routine RateGameInStore::AskInTurn() {
    const Turn turn;
    co_await turn.Come();
    Open();
}

void RateGameInStore::Open() {
    if (!render)
        render = Make<RateGamePanel>(pattern);
    // Stored before any answer, so a question that is left open when the game quits still counts
    // as asked.
    The<Settings>().SetInt(askedKey, 1);
    render->Open(
        [this](bool yes) {
            if (yes)
                Rate();
            Close();
        },
        [this] { Close(); });
}

void RateGameInStore::Rate() const {
    // The same test as in IsDue, so the address is used only where IsDue required one.
    if (!HasOwnReview())
        The<UrlOpener>().Open(The<Services>().Get("reviewUrl"));
    else if (apiObject)
        apiObject->SendMessage("RunReview");
}

void RateGameInStore::Close() {
    render->Close();
    render->Destroy(1);
}
