#pragma once

#include "screens/leaders/LeaderboardRender.h"

class FriendsRenderSettings : public Component {
public:
    Required<Button> closeButon, inviteFriend, inviteFriendFB;
    Required<Label> processing;
    Required<Node> modelLeaderboad;

    void Fields(FieldVisitor& v) override;
    void OnDestroy() override;
};

/// A leaderboard of the player's friends, with two buttons to invite more.
class FriendsRender : public ScreenOf<FriendsRenderSettings> {
public:
    /// At every `Hide`.
    Event<> onClose;

    /// Takes over a panel that stands in a page.
    explicit FriendsRender(const Ref<Node>& standing);
    FriendsRender(const Ref<Node>& pattern, std::string_view canvasName);

    Ref<Button> InviteFriend() const { return settings->inviteFriend; }
    Ref<Button> InviteFriendFB() const { return settings->inviteFriendFB; }
    LeaderboardRender& Leaderboard() const { return *leaderboard; }

    void Show();
    void Show(const std::vector<LeaderboardRender::Row>& friends, const LeaderboardRender::Row& player);
    void Hide();
    void ShowProcessingInvite() { SetProcessing(true); }
    void HideProcessingInvite() { SetProcessing(false); }
    void Dismiss() override { Hide(); }

private:
    void SetProcessing(bool on);

    Owned<LeaderboardRender> leaderboard;
};
