/*
 * Wraps a leaderboard in a panel with invitation buttons. Showing and hiding are logged and also
 * switch the close button, while the rows are left to the leaderboard inside.
 */
#include "screens/leaders/FriendsRender.h"

#include "foundation/log/Log.h"
#include "foundation/ui/forms/Form.h"

COMPONENT(FriendsRenderSettings, closeButon, inviteFriend, inviteFriendFB, processing, modelLeaderboad)

void FriendsRenderSettings::OnDestroy() {
    // Logged at destruction too, even if `Hide` has logged it before.
    Log::HideScreen("friends");
}

// The base is built first, so `settings` is ready when the leaderboard is made from its node.
FriendsRender::FriendsRender(const Ref<Node>& standing)
    : ScreenOf(OwnNode(standing)), leaderboard(Make<LeaderboardRender>(settings->modelLeaderboad)) {}

FriendsRender::FriendsRender(const Ref<Node>& pattern, std::string_view canvasName)
    : FriendsRender(Form::Create(pattern, canvasName)) {}

void FriendsRender::Show() {
    Screen::Show();
    settings->closeButon->GetNode().SetActive(true);
    Log::ShowScreen("friends");
}

void FriendsRender::Show(const std::vector<LeaderboardRender::Row>& friends,
                         const LeaderboardRender::Row& player) {
    Show();
    // The zeros mean no earlier place, hence no climb, and no empty rows.
    leaderboard->SetRows(friends, player, 0, 0);
}

void FriendsRender::Hide() {
    Screen::Hide();
    settings->closeButon->GetNode().SetActive(false);
    Log::HideScreen("friends");
    onClose.Raise();
}

// The label takes the place of both buttons, so no second invitation can be pressed meanwhile.
void FriendsRender::SetProcessing(bool on) {
    settings->inviteFriend->GetNode().SetActive(!on);
    settings->inviteFriendFB->GetNode().SetActive(!on);
    settings->processing->GetNode().SetActive(on);
}
