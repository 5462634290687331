/*
 * Switches the lobby page between the campaign map and the leaderboard, and presents new troops
 * and claimed gold. Whether the loader has a map is asked anew on each call, and decides what
 * Show, Hide and ShowLeaderboard do. New cards queue up in newCards, directly or through the
 * callback of a local server. A gold claim waits for those cards before it opens its chest, and
 * WaitUntilTaken waits for both in the same order.
 */
#include "lobby/page/OrvikLobbyRender.h"

#include "app/store/ITessaronStore.h"
#include "foundation/log/Log.h"
#include "foundation/sound/SoundPlayer.h"
#include "lobby/base/LobbyAmbience.h"
#include "lobby/hexmap/HexMapLoader.h"
#include "lobby/hexmap/HexMapManager.h"
#include "lobby/leaders/OrvikLeaderboardRender.h"
#include "lobby/unlocks/NewItemWindows.h"
#include "lobby/unlocks/UnlockNotices.h"
#include "platform/Console.h"
#include "player/local/FakeServerAPI.h"
#include "screens/leaders/FriendsRender.h"
#include "screens/rewards/OrvikRewardRender.h"
#include "screens/top/TopMenuUI.h"

COMPONENT(OrvikLobbyRenderSettings, startFight, startFightLockState, removeads, templateLeaderboad,
          templateFriends, closeLeaderboard, vista, hexMapLoader)

OrvikLobbyRender::OrvikLobbyRender(const Ref<Node>& pattern)
    : ScreenOf(pattern, "Canvas"), leaderboard(Make<OrvikLeaderboardRender>(settings->templateLeaderboad)),
      friends(Make<FriendsRender>(settings->templateFriends)),
      loaderNode(Instantiate(settings->hexMapLoader)), newCards(Make<NewItemWindows>()) {}

// The loader's node must carry this component, since the result is dereferenced unchecked, and Map
// relies on it as well.
Orvik::Hexmap::HexMapLoader& OrvikLobbyRender::HexMapLoader() const {
    return *loaderNode->Get<Orvik::Hexmap::HexMapLoader>();
}

Ref<Orvik::Hexmap::HexMapManager> OrvikLobbyRender::Map() const {
    return HexMapLoader().mapManager;
}

void OrvikLobbyRender::Show() {
    if (const auto map = Map())
        map->Show();
    else
        ShowLeaderboard();
    Screen::Show();
}

void OrvikLobbyRender::Hide() {
    if (const auto map = Map())
        map->Hide();
    // Done with a map too, because the leaderboard may have been opened over it.
    leaderboard->Hide();
    Screen::Hide();
}

void OrvikLobbyRender::ShowLeaderboard() {
    settings->closeLeaderboard->GetNode().SetActive(bool(Map()));
    settings->vista->SetActive(!Map());
    leaderboard->Show();
}

void OrvikLobbyRender::SwitchStartBattle(bool unlocked) {
    settings->startFight->GetNode().SetActive(unlocked);
    settings->startFightLockState->GetNode().SetActive(!unlocked);
}

void OrvikLobbyRender::VisibleRemoveAds(bool yes, std::function<void()> onPress) {
    settings->removeads->GetNode().SetActive(yes);
    if (yes)
        settings->removeads->onClick.Add(*this, std::move(onPress));
    else
        settings->removeads->onClick.RemoveAllOf(*this);
}

void OrvikLobbyRender::Mute(bool enable) {
    enable ? LobbyAmbience::Play() : LobbyAmbience::Stop();
}

void OrvikLobbyRender::ShowScreenNewCard(const ITessaronStore& store, const std::string& userID,
                                         const Ref<IServerAPI>& server, const std::string& newTroopID) {
    const auto pattern = store.Screen("NewShip");
    const auto local = server.As<FakeServerAPI>();
    // No local server, so nothing is added here and the window is queued for the requested id.
    if (!local)
        return newCards->Add({pattern, newTroopID});
    // The callback may run after this method has returned, so it keeps its own copy of the
    // pattern. It shows the id that the server reports, and an empty one brings no window.
    const auto present = [this, pattern](const std::string& added) {
        Log::Info("Add troop = " + added);
        if (!added.empty())
            UnlockNotices::PresentTroop(*newCards, pattern, added);
    };
    addingTroop = local->AddTroop(userID, newTroopID, {*newCards, present});
}

void OrvikLobbyRender::ShowScreenGoldClaim(const ITessaronStore& store,
                                           const std::shared_ptr<CommanderInfo>& user, TopMenuUI& topMenu,
                                           int amount) {
    // Comes before the search for the screen, so a missing screen costs the player only the show,
    // not the gold.
    user->AddGold(amount);
    Log::AddEvent("Leaderboads", "earn", {{"value", std::to_string(amount)}, {"currency", "gold"}});
    const auto pattern = store.Screen("RewardGold");
    if (!pattern)
        return Console::Error("The screen \"RewardGold\" is missing.");
    // The gold is on the account already. Without this stop the top bar could show it before the
    // player has confirmed.
    topMenu.StopUpdate();
    // The sum lives outside the routine, which reads it only after the cards are done. If 30 comes
    // while a claim of 50 still waits, the chest opens with 80.
    goldToClaim += amount;
    showScreenGoldClaim = StartTask(ClaimGold(pattern, user, topMenu));
}

Routine OrvikLobbyRender::WaitUntilTaken() {
    co_await WaitForCards();
    co_await TaskEnd(showScreenGoldClaim);
}

Routine OrvikLobbyRender::WaitForCards() {
    // The task goes first, because its callback may still queue a card that a wait for newCards
    // alone would miss.
    co_await TaskEnd(addingTroop);
    co_await newCards->WaitUntilDone();
}

Routine OrvikLobbyRender::ClaimGold(Ref<Node> pattern, std::shared_ptr<CommanderInfo> user,
                                    Ref<TopMenuUI> topMenu) {
    co_await WaitForCards();
    const auto chest = Make<OrvikRewardRender>(pattern);
    // Connected before OpenGold, so that no coin of this chest is missed.
    chest->onSpawnedResource.Add(
        *topMenu, [topMenu](ResourceRender2D& coin) { topMenu->HoowerGold().AddResource(coin); });
    topMenu->Show();
    topMenu->LiftOverWindows();
    SoundPlayer::PlaySound("rewardGold");
    chest->OpenGold(goldToClaim);
    co_await Next(chest->OkOnly());
    // Cleared only after the confirmation. A claim that is broken off earlier leaves its amount
    // for the next chest.
    goldToClaim = 0;

    SoundPlayer::PlaySound("goldup");
    // This is the whole balance, not the amount in the chest.
    topMenu->SetGold(user->MoneyPoint, true);
    topMenu->StartUpdate();
    co_await GameSeconds(1.5);
    // Prepared before Close, whose callback destroys the chest; a wait that began afterwards could
    // miss the event.
    auto gone = Next(chest->onDestroyed);
    chest->Close([&] { chest->Destroy(); });
    co_await gone;
}
