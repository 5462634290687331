/*
 * Builds the rows of a ranking around the player's own place, scrolls to that place and animates a
 * rise since the last visit. A fill first drops the old rows, then makes new ones, measures the
 * list and scrolls; the climb comes last because it needs the finished rows. What a row looks like
 * and whether it can be attacked follow from its distance to the player's place, which must
 * therefore be set before the first row is made. Filling can be put off until the panel is shown.
 */
#include "screens/leaders/LeaderboardRender.h"

#include "engine/Display.h"
#include "engine/render/Camera.h"
#include "engine/render/textures/Texture.h"
#include "engine/scene/Templates.h"
#include "engine/tweens/Tween.h"
#include "foundation/log/Log.h"

COMPONENT(LeaderboardRowSettings, namePlayer, score, position, attack, friendMarker, shadow, changedNickname,
          namePlayerChanged, deltaPositions, oldBoard)
COMPONENT(LeaderboardRenderSetings, rowEnemy, rowPlayer, rowDeactivate, scrollRect, contentList,
          countPositionCanAttack, dustRT, renderDust, topContainer1, topContainer2)

namespace {

constexpr int farthestBelow = 50;
constexpr float roomAfterRows = 550;

// Many parts of a row are optional, and an absent one is passed over. A node is switched itself, a
// component through its node.
template <class Part> void ShowPart(const Ref<Part>& part, bool shown) {
    if (!part)
        return;
    if constexpr (std::is_same_v<Part, Node>)
        part->SetActive(shown);
    else
        part->GetNode().SetActive(shown);
}

void TriggerRow(const LeaderboardRowSettings& row, std::string_view name) {
    if (const auto animator = row.GetNode().Get<Animator>())
        animator->SetTrigger(name);
}

/// From the top of the list.
float TopOfRow(const LeaderboardRowSettings& row) {
    auto& rect = RectTransform::Of(row.GetNode());
    // The minimum of an area is its upper edge, so the result grows downwards, as the height of
    // the list and the scrolling need it.
    return row.GetNode().LocalPosition().y + rect.Area().min.y - rect.Parent()->Area().min.y;
}

} // namespace

void LeaderboardRenderSetings::OnDestroy() {
    // Otherwise the main camera would keep its target texture after the panel is gone.
    SwitchDust(false);
    Log::HideScreen("lb");
}

void LeaderboardRenderSetings::SwitchDust(bool on) const {
    const auto camera = Camera::Main();
    if (!camera || !renderDust)
        return;
    const glm::ivec2 size = The<Display>().size;
    // Switching off clears the texture from both the camera and the image, which must always hold
    // the same one.
    camera->targetTexture = on ? std::make_shared<Texture>(size.x, size.y) : nullptr;
    if (dustRT)
        dustRT->texture = camera->targetTexture;
    ShowPart(camera->GetNode().FindBelow("DustForLeaderboad", Among::All), on);
}

void LeaderboardRender::SetRows(const std::vector<Row>& rows, const Row& currentPlayer, int oldPositions,
                                int countEmptyRows) {
    // The list is emptied before the nodes go, so it never keeps rows of the last fill.
    for (const auto& view : std::exchange(rowsRender, {}))
        if (view)
            view->GetNode().Destroy();
    // Only the position of `currentPlayer` is read. The player's own row appears only if `rows`
    // holds that position too.
    userPosition = currentPlayer.position;

    Ref<LeaderboardRowSettings> oldPlace;
    for (const Row& row : rows) {
        // For a player at 10, place 60 is still listed and 61 is not.
        if (row.position - userPosition > farthestBelow)
            continue;
        const auto view = AddRow(row);
        if (row.position == oldPositions)
            oldPlace = view;
    }
    // The new rows were added after the empty ones of earlier fills, which must go back to the
    // end.
    for (const auto& earlier : emptyRows)
        earlier->SetAsLastSibling();
    for (int i = 0; i < countEmptyRows; ++i)
        EmptyRow();

    settings->contentList->SetHeight(0);
    // Leaves the height at zero, and guards the uses of the last and the first row below.
    if (rowsRender.empty())
        return settings->scrollRect->SetVerticalPosition(0);
    const auto& last = *rowsRender.back();
    // The lower edge of the last ranked row plus spare room: a row 100 high that starts at 900
    // gives 1550. Empty rows do not count.
    settings->contentList->SetHeight(TopOfRow(last) + RectTransform::Of(last.GetNode()).Size().y +
                                     roomAfterRows);
    // Positions become places in the list by subtracting the first, so `rows` must be sorted and
    // without gaps.
    ScrollToPlayer(userPosition - rows.front().position, static_cast<int>(rows.size()));

    // Only a rise is shown: from 13 to 10 gives "3". An earlier place of 0 never passes.
    if (!currentPlayerRow || oldPositions <= userPosition)
        return;
    currentPlayerRow->namePlayerChanged->ShowPlainText(currentPlayerRow->namePlayer->Text());
    currentPlayerRow->deltaPositions->SetText(std::to_string(oldPositions - userPosition));
    // If the old place is not listed, the board starts at the last ranked row and takes slightly
    // less time.
    Climb(oldPlace ? oldPlace : rowsRender.back(), oldPlace ? 1 : 0.9f);
}

Ref<LeaderboardRowSettings> LeaderboardRender::AddRow(const Row& row) {
    // Positive for those ranked better. With the player at 10 and a reach of 3, places 7 to 9 can
    // be attacked; 6 gives 4 and cannot.
    const int above = userPosition - row.position;
    // Whoever leads has nobody above to attack, and takes on the next one.
    const bool isRunnerUp = userPosition <= 1 && above == -1;
    const bool attackable = isRunnerUp || (above > 0 && above <= settings->countPositionCanAttack);
    const Ref<Node> pattern = above == 0                ? settings->rowPlayer
                              : above > 0 || isRunnerUp ? settings->rowEnemy
                                                        : settings->rowDeactivate;
    const auto node = Instantiate(pattern, settings->contentList->GetNode());
    node->SetActive(true);
    const auto view = rowsRender.emplace_back(node->Get<LeaderboardRowSettings>());

    view->namePlayer->ShowPlainText(row.namePlayer);
    view->score->SetText(ShortingScore(row.score));
    view->position->SetText(std::to_string(row.position));
    ShowPart(view->friendMarker, row.isFriend);
    ShowPart(view->shadow, above == -1);
    // Whether anybody listens is asked only here, so a listener added later needs a new fill for
    // the buttons to appear.
    ShowPart(view->attack, attackable && AttackAtPlayer.Any());
    if (attackable && view->attack) {
        TriggerRow(*view, "Shine");
        // The row is captured by value, since the caller's list may be gone when the button is
        // clicked.
        view->attack->onClick.Add(*this, [this, row] { AttackAtPlayer.Raise(row.idUser, row.namePlayer); });
    }
    if (above == 0) {
        currentPlayerRow = view;
        view->changedNickname->onClick.Add(*this, [this] { onCallChangeNickname.Raise(); });
    }
    return view;
}

void LeaderboardRender::EmptyRow() {
    // Kept apart from the ranked rows, so a new fill neither destroys these nor measures or
    // scrolls by them.
    const auto node =
        emptyRows.emplace_back(Instantiate(settings->rowEnemy, settings->contentList->GetNode()));
    const auto view = node->Get<LeaderboardRowSettings>();
    node->SetActive(true);
    for (const auto& label : {view->namePlayer, view->score, view->position})
        label->SetText("");
    ShowPart(view->score->GetNode().Parent(), false);
    ShowPart(view->friendMarker, false);
}

// Hangs the board on the row at the old place and moves it by the distance between the two rows.
// With the player's row at 200 and the old one at 500, it travels -300. Handing it back to its own
// row at the end then causes no jump, because the same offset there is the same spot.
void LeaderboardRender::Climb(const Ref<LeaderboardRowSettings>& from, float seconds) {
    const auto own = currentPlayerRow;
    const auto board = own->oldBoard;
    const Vec3 rest = board->Offset();
    const Vec3 way{0, TopOfRow(*own) - TopOfRow(*from), 0};
    board->SetParent(from->GetNode(), Keep::Local);
    board->SetOffset(rest);
    // Where it waits, the edge of the list may cut it in half.
    const auto rise = [board](Vec3 at) {
        board->SetActive(true);
        board->SetOffset(at);
    };
    Tween::Value(*board, rest, rest + way, seconds, rise)
        .Delay(climbDelay)
        .Snapping()
        .OnComplete(*this, [this, own, board, rest] {
            board->SetActive(!hidesBoardAfterClimb);
            board->SetParent(own->GetNode(), Keep::Local);
            board->SetOffset(rest);
            TriggerRow(*own, "ChangedPosition");
        });
}

void LeaderboardRender::ScrollToPlayer(int placeInList, int countRows) {
    auto& list = *settings->contentList;
    // The height that does not fit into the view. Without any there is nothing to scroll, and it
    // is a divisor below.
    const float hidden = list.Size().y - list.Parent()->Size().y;
    // More than four rows are needed to keep the other divisor, `countRows - 4`, above zero.
    if (hidden <= 0 || countRows <= 4)
        return settings->scrollRect->SetVerticalPosition(0);
    // Never so far that a row which can be attacked leaves the view.
    const int firstToSee =
        std::clamp(placeInList - settings->countPositionCanAttack, 0, int(rowsRender.size()) - 1);
    // Both are shares of the scrollable height, with 0 at the top. The second puts the first row
    // to see at the upper edge, so the smaller one keeps it from being scrolled past.
    settings->scrollRect->SetVerticalPosition(
        std::min(float(placeInList) / float(countRows - 4), TopOfRow(*rowsRender[firstToSee]) / hidden));
}

void LeaderboardRender::ChangePlayerName(const std::string& newName) {
    // Without a row for the player there is no name to change.
    if (!currentPlayerRow)
        return;
    for (const auto& label : {Ref<Label>(currentPlayerRow->namePlayer), currentPlayerRow->namePlayerChanged})
        if (label)
            label->ShowPlainText(newName);
}

void LeaderboardRender::Show() {
    Screen::Show();
    Log::ShowScreen("lb");
    // Taken out before it runs, so it fills once, and a fill may leave another for the next
    // showing.
    if (const auto fill = std::exchange(TaskSetRows, {}))
        fill();
}

void LeaderboardRender::Hide() {
    Screen::Hide();
    Log::HideScreen("lb");
}

Ref<Node> LeaderboardRender::GetFreeTopAnchor(const Ref<Node>& item) const {
    const std::array containers{settings->topContainer1, settings->topContainer2};
    // An item that has a place already must not be given the second one as well.
    if (item && item->Parent() && Holds(containers, item->Parent()))
        return {};
    const auto* empty =
        FindIf(containers, [](const Ref<Node>& node) { return node && node->ChildCount() == 0; });
    return empty ? *empty : nullptr;
}

Ref<Node> LeaderboardRender::GetFreeTopAnchor(int index) const {
    return index == 0 ? settings->topContainer1 : index == 1 ? settings->topContainer2 : nullptr;
}

std::string LeaderboardRender::ShortingScore(int score) {
    // "D3" keeps the leading zeros of a lower group: 5 becomes "005", then "0 0 5 ".
    const auto spaced = [](int number, std::string_view style = {}) {
        return AddedSpace(Strings::ToText(int64_t{number}, style));
    };
    if (score < 100'000)
        return spaced(score);
    if (score < 1'000'000)
        return Strings::Format("{0} <size=30>{1} </size>", spaced(score / 1000), spaced(score % 1000, "D3"));
    // 2'050'007 splits into 2, 050 and 007. The last group is written without added spaces.
    return Strings::Format("{0} <size=38>{1} </size><size=30>{2:D3}</size>", spaced(score / 1'000'000),
                           spaced(score / 1000 % 1000, "D3"), score % 1000);
}

std::string LeaderboardRender::AddedSpace(std::string_view text) {
    std::string spaced;
    // Goes byte by byte, which fits the digits passed here, and leaves a space after the last one
    // too: "12" becomes "1 2 ".
    for (const char letter : text)
        spaced += {letter, ' '};
    return spaced;
}
