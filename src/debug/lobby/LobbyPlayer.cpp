#include "debug/lobby/LobbyPlayer.h"

#include "app/user/User.h"
#include "debug/map/MapPlayer.h"
#include "debug/settlement/VillagePlayer.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/scene/Scene.h"
#include "lobby/LobbyVisit.h"
#include "lobby/StateOrvikLobby.h"
#include "player/GameData.h"
#include "progression/upgrades/PartDock.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/NextMessage.h"
#include "screens/tips/Tip.h"
#include "settlement/base/TipPointer.h"
#include "settlement/page/StateOrvikBazaUpgrade.h"
#include "shop/ads/AdStandInPage.h"

namespace {

constexpr double secondsPerStep = 1.2;
constexpr int stepsOfWaitingForATip = 4;
/// What a tip asks for may cost more than he has.
constexpr int mostTriesOfATip = 10;
constexpr int errandsPerVisit = 20, purchasesPerVisit = 5;
constexpr int goldKeptForRanks = 2000;
constexpr double secondsPerTap = 0.5;
/// Longer than a hand takes from one cell to the other.
constexpr double secondsOfWatchingAHand = 3.5;

/// The first that is in reach is pressed. An offer with a cross may stay open after "Take", and the open list
/// of languages covers the cross of its window.
const std::vector<std::string> waysOut{"Accept",       "No",   "Continue",
                                       "OkOnly",       "Ok",   "Close",
                                       "CloseSelect",  "Take", "StorytellerForm(Clone)",
                                       "Choice(Clone)"};

Ref<Hexmap::HexCellRender> CellNearest(const Hexmap::HexMapManager& map, Vec3 place) {
    return std::ranges::min(map.Cells(), {},
                            [&](const auto& cell) { return glm::distance(cell->Position(), place); });
}

/// He takes no rank for a video.
bool IsPartOrRank(const Control& control) {
    const Node& node = control.GetNode();
    const auto video = node.Find("Video");
    return node.Get<PartRenderSettings>() || (node.name == "Buy" && video && !video->ActiveSelf());
}

std::pair<int, int> PartsAndGold() {
    const auto& me = The<GameData>().Objects.Get<User>()->Profile();
    int parts = 0;
    for (const auto& stack : me.PartsShip)
        parts += stack.Count;
    return {parts, me.MoneyPoint};
}

} // namespace

std::vector<Ref<TipBase>> LobbyPlayer::ShownTips() {
    std::vector<Ref<TipBase>> tips(DialogueManager::Tips().begin(), DialogueManager::Tips().end());
    tips.insert(tips.end(), StoreTips::Tips().begin(), StoreTips::Tips().end());
    std::erase_if(tips, [](const auto& tip) { return !tip || !tip->IsShown(); });
    return tips;
}

// Over a thing of the world its finger stands on the very place.
Vec2 LobbyPlayer::PixelOfHand(const Node& hand) {
    return hand.Get<TipPointer>() ? Vec2(hand.Position()) : Vec2(hand.TransformPoint({0, -40, 0}));
}

Routine LobbyPlayer::PressAny(std::vector<std::string> captions) {
    for (const auto& caption : captions)
        if (const auto found = ScriptedFinger::Find(caption))
            co_return co_await ScriptedFinger::Click(found->pixel);
}

bool LobbyPlayer::CanLeaveWindow() {
    return std::ranges::any_of(waysOut, ScriptedFinger::CanPress);
}

// Who closes a video before its end gets nothing for it.
Routine LobbyPlayer::LeaveWindow() {
    co_await Until([] { return !The<Scene>().Get<AdStandInPage>(); });
    co_await PressAny(waysOut);
}

Routine LobbyPlayer::Step() {
    co_await GameSeconds(secondsPerStep);
    const auto visit = lobby->Visit();
    const auto tabs = visit ? visit->Tabs() : nullptr;
    if (!tabs)
        co_return;
    if (tabs->OpenBaza()->IsOn())
        co_return co_await TendVillage();
    if (visit->IsLoading())
        co_return co_await PressAny({"Ok"});
    const std::vector<std::string> waysOutOfWindows{"Ok", "OkOnly", "Close"};
    if (std::ranges::any_of(waysOutOfWindows, ScriptedFinger::CanPress))
        co_return co_await PressAny(waysOutOfWindows);
    if (visit->IsChangingLevel())
        co_return;

    const auto tips = ShownTips();
    const auto isWorthATry = [this](const auto& tip) {
        return tip->IsLive() && tries[tip->tag] < mostTriesOfATip;
    };
    if (const auto* tip = FindIf(tips, isWorthATry)) {
        ++tries[(*tip)->tag];
        quietSteps = 0;
        co_return co_await Follow(*tip);
    }
    if (++quietSteps < stepsOfWaitingForATip)
        co_return;
    if (!tabs->OpenMap()->IsOn())
        co_await OpenTab("Map");
    else if (!wasInVillage && tabs->OpenBaza()->interactable)
        co_await OpenTab("Base");
    else if (!wasAtTroops && tabs->OpenUnitUpgrader()->interactable)
        co_await TrainTroops();
    else
        co_await Campaign();
}

Routine LobbyPlayer::OpenTab(std::string name) {
    quietSteps = 0;
    co_await PressAny({name});
}

Routine LobbyPlayer::Follow(Ref<TipBase> tip) {
    const bool hasPages = bool(tip->GetNode().GetInChildren<NextMessage>());
    const bool pointsAtControl = bool(tip->GetNode().FindBelow("Hand"));
    co_await Heed(tip);
    if (hasPages || (pointsAtControl && (!tip || tries[tip->tag] == 1)))
        co_return;
    // Some hands notice the move only when their glide is over.
    co_await GameSeconds(secondsOfWatchingAHand);
    if (tip && tip->IsShown())
        co_await PressAny({"Ok", "OkOnly", "Skip"});
}

Routine LobbyPlayer::Heed(Ref<TipBase> tip) {
    // Some hands stay when the pages before them have been read.
    const auto pages = tip->GetNode().GetInChildren<NextMessage>();
    if (const auto next = pages ? ScriptedFinger::Find(pages->nextButton) : std::nullopt)
        co_await ScriptedFinger::Click(next->pixel); // which may come too late: the pages turn by themselves
    else if (const auto hand = tip->GetNode().FindBelow("Hand"))
        co_await ScriptedFinger::Click(PixelOfHand(*hand));
    else if (!tip->activateObjects.empty())
        co_await FollowHandOnMap(tip->activateObjects.front());
}

// A hand that shows a drag jumps back from its end to its start; one that shows a tap stays where it is.
Routine LobbyPlayer::FollowHandOnMap(Ref<Node> pointer) {
    const auto& map = *lobby->Visit()->Map();
    const auto hand = pointer->Find("Hand");
    for (const double end = The<Clock>().Time() + secondsOfWatchingAHand; The<Clock>().Time() < end;) {
        const std::optional<Vec3> before =
            hand->ActiveInHierarchy() ? std::optional(pointer->Position()) : std::nullopt;
        co_await NextFrame();
        if (before && glm::distance(*before, pointer->Position()) > Hexmap::cellSpacing / 2)
            co_return co_await Hexmap::MapPlayer::DragArmy(CellNearest(map, pointer->Position()),
                                                           CellNearest(map, *before));
    }
    if (hand->ActiveInHierarchy())
        co_await ScriptedFinger::Click(ScriptedFinger::PixelOf(*pointer));
}

Routine LobbyPlayer::TendVillage() {
    wasInVillage = true;
    const auto villager = Make<VillagePlayer>(lobby->Visit()->Village()->Page());
    try {
        co_await villager->FollowTips();
        for (int errand = 0; errand < errandsPerVisit; ++errand) {
            co_await villager->DoErrands();
            if (errand < purchasesPerVisit)
                co_await villager->Invest(goldKeptForRanks);
        }
        co_await villager->FollowTips();
    } catch (const Absent&) {
        // An attack that was under way before he came has taken the village down.
        if (lobby->Visit())
            throw;
        co_return;
    }
    co_await PressAny({"Close"});
    co_await OpenTab("Map");
}

Routine LobbyPlayer::TrainTroops() {
    wasAtTroops = true;
    co_await OpenTab("Troops");
    co_await GameSeconds(secondsPerStep);
    // He works from the first kind to the last, so the kinds that he fights with get the parts.
    for (; ScriptedFinger::CanPress("Previous"); co_await GameSeconds(secondsPerTap))
        co_await PressAny({"Previous"});
    for (;; co_await GameSeconds(secondsPerTap)) {
        co_await TrainShownTroop();
        if (!ScriptedFinger::CanPress("Next"))
            break;
        co_await PressAny({"Next"});
    }
    // An offer may have come up.
    co_await PressAny({"Close"});
}

// A tap may be refused by the server, so he goes by what it has cost him.
Routine LobbyPlayer::TrainShownTroop() {
    std::vector<Ref<Control>> spent;
    while (true) {
        const auto controls = ScriptedFinger::FindAll();
        const auto* next = FindIf(controls, [&](const auto& found) {
            return IsPartOrRank(*found.control) && !Holds(spent, found.control);
        });
        if (!next)
            co_return;
        const auto before = PartsAndGold();
        co_await ScriptedFinger::Click(next->pixel);
        co_await GameSeconds(secondsPerTap);
        if (PartsAndGold() == before)
            spent.push_back(next->control);
        else if (PartsAndGold().second != before.second)
            spent.clear();
    }
}

Routine LobbyPlayer::Campaign() {
    const auto& map = *lobby->Visit()->Map();
    if (const auto battles = map.battles->All(); !battles.empty())
        co_await Hexmap::MapPlayer::TapPanel(battles.front());
    else if (const auto move = Hexmap::MapPlayer::NextMove(map, reserve))
        co_await Hexmap::MapPlayer::Make(*move);
    else if (!Hexmap::MapPlayer::IsArmyBusy(map)) {
        // Who has lost all before he has a village can still fight.
        wasInVillage = false;
        if (!lobby->Visit()->Tabs()->OpenBaza()->interactable)
            co_await PressAny({"Fight"});
    }
}
