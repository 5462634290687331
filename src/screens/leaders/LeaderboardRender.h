#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "foundation/ui/Screen.h"

/// The parts of a row. An animator on its node takes "Shine" and "ChangedPosition".
class LeaderboardRowSettings : public Component {
public:
    /// An empty row hides the parent of `score`, which holds the score and its icon.
    Required<Label> namePlayer, score, position;
    Ref<Button> attack;
    Ref<Node> friendMarker, shadow;
    // The player's own row has these.
    Ref<Button> changedNickname;
    Ref<Label> namePlayerChanged, deltaPositions;
    /// Climbs from the player's old place to the new one.
    Ref<Node> oldBoard;

    void Fields(FieldVisitor& v) override;
};

class LeaderboardRenderSetings : public Component {
public:
    Required<Node> rowEnemy, rowPlayer, rowDeactivate;
    Required<ScrollView> scrollRect;
    Required<RectTransform> contentList;
    int countPositionCanAttack = 3;
    /// With `renderDust`, this image shows what the main camera sees.
    Ref<Image> dustRT;
    bool renderDust = false;
    Ref<Node> topContainer1, topContainer2;

    void Fields(FieldVisitor& v) override;
    void Awake() override { SwitchDust(true); }
    void OnDestroy() override;

private:
    void SwitchDust(bool on) const;
};

/// The ranked players around the player, of whom the few just above can be attacked.
class LeaderboardRender : public ScreenOf<LeaderboardRenderSetings> {
public:
    struct Row {
        std::string idUser;
        int position = 0; ///< Smaller is better.
        int score = 0;
        std::string namePlayer;
        bool isFriend = false;
    };

    /// With the id and the name of the other player. Rows offer an attack if somebody listens as they are
    /// set.
    Event<const std::string&, const std::string&> AttackAtPlayer;
    Event<> onCallChangeNickname;
    /// A fill that the next `Show` runs.
    std::function<void()> TaskSetRows;

    using ScreenOf::ScreenOf;

    /// `oldPositions` is the player's place at the last visit, or 0. The empty rows of earlier fills stay.
    void SetRows(const std::vector<Row>& rows, const Row& currentPlayer, int oldPositions,
                 int countEmptyRows);
    void EmptyRow();
    const std::vector<Ref<LeaderboardRowSettings>>& RowsRender() const { return rowsRender; }
    /// As of the last fill.
    int UserPosition() const { return userPosition; }
    void ChangePlayerName(const std::string& newName);

    void Show();
    void Hide();
    void Dismiss() override { Hide(); }

    /// The first of the two containers at the top that is empty; null for an item that sits in one already.
    Ref<Node> GetFreeTopAnchor(const Ref<Node>& item) const;
    Ref<Node> GetFreeTopAnchor(int index) const;

    /// Rich text with spaced digits, in which the lower groups of a large score are smaller.
    static std::string ShortingScore(int score);
    static std::string AddedSpace(std::string_view text);

protected:
    /// How the board that shows a climb behaves.
    float climbDelay = 4;
    bool hidesBoardAfterClimb = false;

private:
    Ref<LeaderboardRowSettings> AddRow(const Row& row);
    void Climb(const Ref<LeaderboardRowSettings>& from, float seconds);
    void ScrollToPlayer(int placeInList, int countRows);

    std::vector<Ref<LeaderboardRowSettings>> rowsRender;
    Ref<LeaderboardRowSettings> currentPlayerRow;
    std::vector<Ref<Node>> emptyRows;
    int userPosition = 0;
};
