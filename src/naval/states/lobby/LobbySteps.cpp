/*
 * Builds the pieces that a lobby puts together: whom to attack, what is left to unlock, which tip
 * fits the player's progress, and how an attack turns into a battle. The tips hang on events: a
 * press of the button or a change of the tab hides one, and a registered text can start the next.
 * The unlock functions share one list of island items, to which ships are added for the progress
 * bars. The bars and windows made here go to the caller, who owns them.
 */
#include "naval/states/lobby/LobbySteps.h"

#include "app/markers/RegisteredText.h"
#include "app/store/ITessaronStore.h"
#include "engine/ui/controls/Toggle.h"
#include "lobby/leaders/Standings.h"
#include "lobby/unlocks/NewItemWindows.h"
#include "naval/meta/BazaUpgradeData.h"
#include "naval/states/battle/StateBattle.h"
#include "naval/states/frame/AttackRender.h"
#include "player/GameData.h"
#include "player/ShipKind.h"
#include "screens/tips/Tip.h"
#include "screens/turns/Speak.h"

namespace Tessaron::LobbySteps {
namespace {

/// The pages of a tip register a text when they are over. This takes it away again.
void WhenTold(const Tracked& owner, const std::string& text, std::function<void()> then) {
    The<GameData>().Objects.onRegistry.Add(owner, [text, then = std::move(then)](Tracked& registered) {
        if (const auto* told = dynamic_cast<RegisteredText*>(&registered); !told || told->text != text)
            return;
        RegisteredText::Unregistry(text);
        then();
    });
}

std::vector<UnlockNotices::Item> AllUnlockable(const Game& game) {
    auto items = IslandItems(game);
    for (const auto& ship : game.User->allships) {
        const auto id = Strings::ToLower(ship.id);
        items.push_back({id, ShipKind::Of(id).name, ship.expUnblock});
    }
    return items;
}

} // namespace

FlagStats Neighbour(const Standings& standings) {
    for (const int below : {-1, 1}) {
        // A player at place 8 gets 7, else 9. A row without an id is passed over like a missing
        // one, and the trainer stands in if both fail.
        const auto* row =
            FindBy(standings.rows, &Standings::Row::position, standings.playerRow.position + below);
        if (row && !row->idUser.empty())
            return {.IDUser = row->idUser, .Score = row->score, .NameUser = row->namePlayer};
    }
    return {.IDUser = "Trainer", .NameUser = "Trainer"};
}

std::vector<UnlockNotices::Item> IslandItems(const Game& game) {
    return UnlockNotices::ItemsOf(game.Store->BazaUpgradeData().upgrades);
}

void AnnounceIslandItems(const Game& game, NewItemWindows& windows) {
    auto due = IslandItems(game);
    // An item counts as passed only above its score: at 500 experience the one for 500 stays out,
    // at 501 it is in.
    std::erase_if(due, [&](const auto& item) { return item.unlockScore >= game.User->Profile().Experience; });
    UnlockNotices::PresentUntold(windows, *game.Store, due, [](const std::string& id) {
        return Strings::Contains(Strings::ToLower(id), "building");
    });
}

void ShowTipUntil(const std::string& tag, Button& button) {
    const auto tip = StoreTips::Find(tag);
    if (!tip)
        return;
    button.onClick.Replace(*tip, [tip] { tip->Hide(); });
    Launch(Speak(Page::Race, tip));
}

void ShowTipUntil(const std::string& tag, Toggle& tab) {
    // The tip is shown only while the tab is off, so the next change is the switch on, and the
    // handler need not look at the value.
    const auto tip = tab.IsOn() ? nullptr : StoreTips::Find(tag);
    if (!tip)
        return;
    tab.onValueChanged.Replace(*tip, [tip](bool) { tip->Hide(); });
    Launch(Speak(Page::Race, tip));
}

void ShowTips(const Tracked& visit, const CommanderInfo::Statistics& stats, Button& fight, Toggle& baseTab) {
    constexpr int lessons = 2;
    if (stats.FightsWin == 0 && stats.FightsFinish <= 0) {
        Launch(Speak(Page::Race, StoreTips::Find("Tip.Hello")));
        // The button is held by reference, so it has to outlive `visit`.
        WhenTold(visit, "FinishedHelloStory", [&fight] {
            StoreTips::Hide("Tip.Hello");
            ShowTipUntil("Tip.EnterFight", fight);
        });
    } else if (stats.FightsWin == 0) {
        ShowTipUntil("Tip.TryEnterFight", fight);
    } else if (stats.FightsWin >= lessons && stats.BazaUpgradesStart == 0) {
        // This comes before the case of exactly two wins: a player with two wins and no upgrade
        // started is sent to the base, one with two wins and an upgrade to the next fight.
        ShowTipUntil("Tip.EnterBaza", baseTab);
    } else if (stats.FightsWin == lessons) {
        ShowTipUntil("Tip.OneMoreBattleFrigate", fight);
        // Nothing follows; this only takes the registered text away.
        WhenTold(visit, "FinishedNext2Story", [] {});
    }
}

Owned<ProgressUnlockItemRender> ShowProgressUnlockItem(const Game& game, const Ref<Node>& anchor) {
    return UnlockNotices::ShowProgress(game.Store->Screen("ProgressUnlockItem"), anchor, AllUnlockable(game),
                                       *game.User);
}

Owned<ProgressUnlockItemRender> ShowPassedItem(const Game& game, const Ref<Node>& anchor) {
    // With 1050 experience now and 100 from the fight, the player had 950: a last item at 1000 is
    // shown, one at 950 gives null. The caller has to make sure that there was a last fight.
    const int currentExp = game.User->Profile().Experience,
              previewExp = currentExp - UnlockNotices::FightScore(*game.User);
    const UnlockNotices::Around around(AllUnlockable(game), currentExp);
    if (around.last.unlockScore <= previewExp)
        return {};
    auto way = Make<ProgressUnlockItemRender>(game.Store->Screen("ProgressUnlockItem"));
    way->Root()->SetParent(anchor, Keep::Local);
    way->Open(around.beforeLast, around.last, game.User->lastFight->expFight, previewExp, currentExp,
              [way = way.get()] { way->Close([way] { way->Destroy(); }); });
    return way;
}

Attack::OpenVersus VersusOf(Ref<Game> game) {
    return [game](const FlagStats& enemy, std::function<void(bool)> answer) -> Owned<Screen> {
        auto versus = Make<AttackRender>(game->Store->Screen("Attack"));
        const auto attack = [window = versus.get(), answer] {
            window->Close();
            answer(true);
        };
        versus->Open([answer] { answer(false); }, attack, game->User->Profile().Name, enemy.NameUser);
        return versus;
    };
}

void LeadIntoBattle(Ref<Game> game, Ref<TopMenuUI> bar, std::string idUserEnemy, ModeBattle mode) {
    // The arguments are copied, since the routine may still run when this call has returned.
    Launch(EnterBattle<StateBattle>(game, bar,
                                    [=](StateBattle& battle) { battle.Attack(idUserEnemy, mode, {}); }));
}

} // namespace Tessaron::LobbySteps
