/*
 * Builds a lobby, sets two of its pages from bench templates, fills one with buttons that open
 * windows and tips, and can press them itself. Load() finishes the lobby first, since the pages,
 * the window makers and the buttons all hang on it. The buttons and the self-played round share
 * shown, the task of the running window: a window opens only while it is empty, and the round
 * waits for it to empty before it goes on.
 */
#include "debug/screens/ScreensBench.h"

#include "engine/core/Loop.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/input/Watchdog.h"
#include "engine/scene/Templates.h"
#include "foundation/ui/forms/Form.h"
#include "player/TroopKind.h"
#include "player/parts/PartTypes.h"
#include "screens/tips/Dialogue.h"
#include "screens/tips/Tip.h"

COMPONENT(ScreensBench, playsItself)

Routine ScreensBench::Load() {
    frame = Make<LobbyFrame>();
    co_await frame->Load();
    const auto middle = Form::Create(The<Templates>().Get("bench/Windows"), "Canvas");
    frame->pager->SetPositionScreen(0, middle);
    frame->pager->SetPositionScreen(1, Form::Create(The<Templates>().Get("bench/BasePage"), "Canvas"));
    buttons = middle->Find("Buttons");
    windows = Make<FormWindows>(frame);
    rewards = Make<RewardWindows>(frame->bar);
    AddButtons();
    // Where something is drawn, the buttons are left to whoever sits at the screen, even with
    // playsItself set.
    if (playsItself && !AnythingIsDrawn())
        co_await PlayItself();
}

void ScreensBench::AddButtons() {
    AddWindow("Draw", [this] { return rewards->Draw(); });
    AddWindow("Chest", [this] { return rewards->Chest(); });
    AddWindow("Chest, spinner", [this] { return rewards->Chest(Verdict::WIN); });
    AddWindow("Box", [this] { return rewards->Box(); });
    AddWindow("Avatars", [this] { return windows->Avatars(); });
    AddWindow("Versus", [this] { return windows->Versus(false); });
    AddWindow("Bonuses", [this] { return windows->Versus(true); });
    // The position is looked up at the press, not while the buttons are being made. The search
    // works because AddButton() names each button after its caption.
    AddWindow("Curtain", [this] { return windows->Curtain(buttons->FindBelow("Curtain")->Position()); });
    AddWindow("Match over", [this] { return windows->MatchOver(); });
    AddWindow("New troop", [this] { return windows->NewTroop(); });
    AddWindow("Nickname", [this] { return windows->Nickname(); });
    AddWindow("Delete account", [this] { return windows->DeleteAccount(); });
    AddWindow("Rating", [this] { return windows->Rating(); });
    AddWindow("Message", [this] { return windows->Message(); });
    AddWindow("No money", [this] { return windows->NoMoney(); });
    AddWindow("Leaders", [this] { return windows->Leaders(); });
    AddWindow("Friends", [this] { return windows->Friends(); });
    AddWindow("Privacy", [this] { return rewards->Privacy(); });

    // Tips go through AddButton() directly, so they leave shown alone and an open window does not
    // hold them back.
    AddButton("Tip: bubble", [] { StoreTips::Show("Bench.Tip.Bubble"); });
    AddButton("Tip: hand", [] { StoreTips::Show("Bench.Tip.Hand"); });
    AddButton("Tip: king", [] { DialogueManager::Show("Bench.Tip.King"); });
    AddButton("Tip: tab", [] { StoreTips::Show("Tip.EnterUpgradeShip"); });
    frame->pager->onOpenUpShip.Add(*this, [] { StoreTips::Hide("Tip.EnterUpgradeShip"); });
    frame->pager->onOpenLeaderboad.Add(*this, [] { StoreTips::Hide("Tip.CanEnterLeaderboad"); });

    AddButton("More parts", [this] {
        for (auto& stack : frame->Me().PartsShip)
            stack.Count += 10;
        frame->Me().MoneyPoint += 2000;
    });
    for (const char* language : {"English", "Russian"})
        AddButton(language, [language] { The<Localization>().SetLanguage(language); });
}

void ScreensBench::AddButton(const std::string& caption, std::function<void()> onClick) {
    const auto button = Instantiate("bench/WindowButton", buttons);
    button->name = caption;
    button->GetInChildren<Label>()->SetText(caption);
    button->Get<Button>()->onClick.Add(*this, std::move(onClick));
}

void ScreensBench::AddWindow(const std::string& caption, std::function<Routine()> window) {
    AddButton(caption, [this, window = std::move(window)] {
        // Nothing here clears shown: this test and IsIdle() rely on it reading as empty once the
        // routine has ended.
        if (!shown)
            shown = Launch(window());
    });
}

Routine ScreensBench::PlayItself() {
    const auto watchdog = Make<Watchdog>();
    co_await Upgrade();
    // The first text has to match a caption from AddButtons(), the others are pressed one by one
    // after it. Versus gets no further presses, so that visit just waits for the window to end by
    // itself.
    co_await Visit("Draw", {"Take"});
    co_await Visit("Chest", {"Take"});
    co_await Visit("Box", {"Open", "Open", "Open", "Continue"});
    co_await Visit("Avatars", {"user_avatar5", "Close"});
    co_await Visit("Versus", {});
    The<Loop>().Quit();
}

Routine ScreensBench::Upgrade() {
    for (const char* caption : {"Troops", PartTypes::attack, PartTypes::attack, "Buy"})
        co_await ScriptedFinger::Press(caption);
    co_await GameSeconds(1);
    const auto& page = *frame->troopPage;
    const auto& me = frame->Me();
    const auto* unit = me.Fleet.units.Find(page.GetCurrentKindTroop());
    const auto row = page.GetUsePartRect(PartTypes::attack);
    // The value is the text that the row displays, while rank, parts and gold come from the
    // player's data, so one line shows both sides of the purchase.
    fmt::print("upgrade: {} {} rank {} value {} parts {} gold {}\n", unit->id, row->Tag(),
               unit->GetSlot(row->Tag())->currentRank,
               row->Root().Get<AbilityUnitSlotSettings>()->parameter->Text()->Text(),
               frame->Me().FindPart(row->Tag())->Count, me.MoneyPoint);
    co_await ScriptedFinger::Press("Map");
}

// Both parameters are taken by value, so the coroutine keeps its own copies through its waits.
Routine ScreensBench::Visit(std::string window, std::vector<std::string> presses) {
    co_await ScriptedFinger::Press(window);
    for (const auto& caption : presses) {
        co_await GameSeconds(0.8); // A player looks before pressing.
        co_await ScriptedFinger::Press(caption);
    }
    // AddWindow() ignores a press while a window is up, so going on earlier would lose the first
    // press of the next visit.
    co_await Until([this] { return IsIdle(); });
}
