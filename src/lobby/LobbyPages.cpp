/*
 * Keeps the lobby's pages in step with the tabs at the bottom, frame by frame. Update reads the
 * toggles anew each time and ShowChosenPage shows or hides whatever disagrees with them, so the
 * tab handlers need not switch the map, troop or village page themselves; they add side effects
 * such as music, saving and tutorial posts. IsAtRest reads the same toggles to tell others whether
 * they may interrupt the player. ChangeLevel is a routine that clears the view until the campaign
 * has put up the next land.
 */
#include "app/Game.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/ui/UiGroup.h"
#include "engine/ui/controls/TextInput.h"
#include "foundation/info/GameInfo.h"
#include "foundation/log/Log.h"
#include "foundation/ui/forms/Form.h"
#include "lobby/LobbyHeader.h"
#include "lobby/LobbyVisit.h"
#include "lobby/TroopsPage.h"
#include "lobby/leaders/OrvikLeaderboardRender.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "progression/backpack/InventoryPanel.h"
#include "screens/blockers/ClickBlockers.h"
#include "screens/registry/GameRegister.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/tips/Tip.h"
#include "screens/top/TopMenuUI.h"
#include "settlement/page/StateOrvikBazaUpgrade.h"

namespace {

constexpr int mapWinsForBackpack = 4;
// Enabling and disabling have to name the same blocker, or the world would stay closed to taps.
constexpr auto viewBlocker = "clearView";

bool NextLevelKeyReleased() {
    const auto isTyping = [](const Ref<TextInput>& field) { return field->IsFocused(); };
    // A G typed into a focused text field is a letter, not a command, so every input field of the
    // scene is asked first.
    return The<GameInfo>().isDebugMode && The<Input>().KeyReleased(KeyCode::G) &&
           std::ranges::none_of(The<Scene>().GetAll<TextInput>(), isTyping);
}

/// Takes controls out of the view for as long as it lasts. Nor does a tap reach the world: it would open
/// there what is seen only afterwards.
class ClearView {
public:
    explicit ClearView(std::initializer_list<Ref<Node>> controls) {
        // GetOrAdd serves controls that have no group yet; the group lets a whole branch be dimmed
        // and shut with one setting.
        for (const auto& control : controls)
            groups.push_back(control->GetOrAdd<UiGroup>());
        Show(false);
        ClickBlockers::EnableBlockClick3D(viewBlocker);
    }
    // A copy would show the controls and lift the blocker at its own end, while the first one
    // still lasts.
    ClearView(const ClearView&) = delete;
    ~ClearView() {
        Show(true);
        ClickBlockers::DisableBlockClick3D(viewBlocker);
    }

private:
    // The flag also serves as the alpha: false makes the group transparent (0), true opaque (1).
    // Earlier values are not remembered, so afterwards the controls are fully shown and open to
    // taps whatever they were before.
    void Show(bool shown) const {
        for (const auto& group : groups)
            if (group)
                group->alpha = group->interactable = group->takesPointer = shown;
    }

    std::vector<Ref<UiGroup>> groups;
};

} // namespace

void LobbyVisit::Update() {
    if (NextLevelKeyReleased() && !IsLoading() && !IsChangingLevel()) {
        tabs->OpenMap()->SetOn(true);
        changingLevel = StartTask(ChangeLevel());
    }
    if (Attack::IsWantedAtTowers())
        attack->Start(AttackOn({}, ModeBattle::RotateTowerCannon));
    village->Update();
    ShowChosenPage();
    // Asked again each frame, so the fight button follows loading, battles and the campaign
    // without any of them having to report a change.
    MayFight() ? mapPage->UnlockStartBattle() : mapPage->LockStartBattle();
}

void LobbyVisit::ShowChosenPage() {
    // The backpack opens over the map.
    const bool onMap = tabs->OpenMap()->IsOn() || tabs->OpenBackpack()->IsOn();
    // Show and Hide run only when the page differs from what the tabs ask for, not on every frame.
    if (onMap != mapPage->Root()->ActiveSelf())
        onMap ? mapPage->Show() : mapPage->Hide();
    // The map has a state of its own within the page: it gives way while an attack covers it and
    // comes back once that is over.
    if (const auto map = Map(); map && onMap)
        attack->CoversMap() ? map->Hide() : map->Show();
    troopsPage->SetShown(tabs->OpenUnitUpgrader()->IsOn());
    if (const bool onBase = tabs->OpenBaza()->IsOn(); onBase != village->IsShowBaza())
        village->Visible(onBase);
}

// Any asks for a quiet moment on whatever page is open, the other values for that particular page.
// An open backpack is a rest for none of them.
bool LobbyVisit::IsAtRest(Page page) const {
    if (IsLoading() || IsChangingLevel() || attack->IsUnderWay() || tabs->OpenBackpack()->IsOn())
        return false;
    const bool onMap = tabs->OpenMap()->IsOn();
    // Away from the map this stays null, so neither the leaderboard nor a taken town holds up the
    // village or the troops.
    const auto map = onMap ? Map() : nullptr;
    if (map && mapPage->Leaderboard().Root()->ActiveSelf())
        return false;
    // A land that is won gives way to the next before anything else comes.
    const bool isTaken = map && map->TakenTown();
    // Take a land whose town has fallen: Any is refused throughout, while Map is refused until
    // IsWon and granted from then on. An open wall panel likewise stops Any but not Village.
    return (page == Page::Any && !isTaken && !village->ShowsWallPanel()) ||
           (page == Page::Map && onMap && (!isTaken || map->IsWon())) ||
           (page == Page::Village && tabs->OpenBaza()->IsOn()) ||
           (page == Page::Troops && tabs->OpenUnitUpgrader()->IsOn());
}

Routine LobbyVisit::ChangeLevel() {
    mapPage->Leaderboard().Hide();
    // A local of the routine, so the controls come back when it ends, after StartTutorial, and
    // also if it is destroyed halfway.
    const ClearView view{header->Bar()->Root(), tabs->Root(), mapPage->Root()};
    campaign->ChangeLevel();
    co_await Until([this] { return !IsChangingLevel(); });
    StartTutorial();
}

bool LobbyVisit::MayFight() const {
    // IsLoading has to come first: the campaign is made during the loading, and the short circuit
    // keeps it from being asked earlier.
    return !IsLoading() && !attack->IsUnderWay() && campaign->MayFight();
}

void LobbyVisit::BindTabs() {
    pager->BindDownMenu(*tabs);
    pager->ReportOpenings(Me().Stats.FightsWin);
    tabs->OpenMap()->onValueChanged.Add(*this, [this](bool on) { OnMapTab(on); });
    tabs->OpenUnitUpgrader()->onValueChanged.Add(*this, [this](bool on) { troopsPage->OnTab(on); });
    // The tutorial hears of the tab being left as well as entered; the log counts openings alone.
    tabs->OpenBaza()->onValueChanged.Add(*this, [](bool on) {
        The<GameRegister>().Post(TutorialActions::EnterBaza);
        if (on)
            Log::AddEvent("Leaderboads", "PressOpen", "Baza");
    });
    tabs->OpenBackpack()->onValueChanged.Add(*this, [this](bool on) { OnBackpackTab(on); });
}

// With one finished fight and no more than one map win the troops open but the base stays shut; a
// second finished fight, or a second map win, opens both.
void LobbyVisit::OpenEarnedTabs() {
    const auto& stats = Me().Stats;
    const bool hasBase = stats.FightsFinish > 1 || stats.HexMapWinBattle > 1;
    tabs->OpenBaza()->interactable = hasBase;
    tabs->OpenUnitUpgrader()->interactable = hasBase || stats.FightsFinish > 0;
    // Unlike the two above, this tab is only switched on here. Below four map wins it keeps the
    // state it already has.
    if (stats.HexMapWinBattle >= mapWinsForBackpack)
        tabs->OpenBackpack()->interactable = true;
}

void LobbyVisit::OnMapTab(bool on) {
    The<GameRegister>().Post(TutorialActions::EnterLeaderboad);
    mapPage->Mute(on);
    // Without a map the campaign is over and the leaderboard stands in its place, so it must stay.
    if (Map())
        mapPage->Leaderboard().Hide();
    if (!on)
        return;
    // Reached on entering only, since leaving the tab has returned above.
    campaign->Save();
    StoreTips::Hide("Tip.CanEnterLeaderboad");
}

void LobbyVisit::OnBackpackTab(bool on) {
    mapPage->Mute(on); // The backpack keeps the music of the map.
    // Made at the first opening and kept from then on, so the close button is bound once.
    if (!backpack && on) {
        backpack = Form::Create(game->Store->Screen("Inventory"), "Canvas");
        // The backpack is no page: its tab would stay chosen, and could not open it again.
        backpack->Get<InventoryPanel>()->closeButton->onClick.Add(*this,
                                                                  [this] { tabs->OpenMap()->SetOn(true); });
    }
    if (on) {
        const auto panel = backpack->Get<InventoryPanel>();
        // The form is reused, so the player's record is handed over at each opening, before Open
        // needs it.
        panel->userInfo = game->User->Info.Get();
        panel->Open();
    } else if (backpack) {
        backpack->Get<InventoryPanel>()->Close();
    }
}
