/*
 * Lets a debug panel fill, save and load one card inventory, which Awake makes and registers with
 * the game data. A save joins the inventory and the mill's slots in a single JSON object, under
 * `user` and `slots`. A load goes through Take, which checks the text and reads both parts, and
 * then links the hero in the slots and refreshes the screens. The field workshop takes part only
 * in the refresh.
 */
#include "debug/cards/MillGachaUITest.h"

#include "platform/Console.h"
#include "platform/storage/Files.h"
#include "player/GameData.h"
#include "progression/cards/GachaButton.h"
#include "progression/heroes/HeroTeamPanel.h"
#include "progression/production/WorkshopUpgradeUI.h"

COMPONENT(MillGachaUITest, mill, field, fileName)

namespace {

// A card's id and how many of it one press of Populate adds.
constexpr std::pair<const char*, int> testCards[] = {
    {"gearCard", 20},     {"gateKey", 5},     {"worker", 10},  {"heroGeneral", 5},
    {"tileBooster60", 6}, {"scytheCard", 10}, {"sawCard", 10}, {"heroBlacksmith", 5},
    {"heroJudge", 5},     {"heroHunter", 5},  {"heroRobin", 5}};

} // namespace

void MillGachaUITest::Awake() {
    user = Make<GachaUser>();
    The<GameData>().Objects.Registry(*user);
}

void MillGachaUITest::OnOverlay(Overlay& overlay) {
    if (overlay.Button("Populate"))
        Populate();
    if (overlay.Button("CreateUI"))
        CreateUI();
    if (overlay.Button("Refresh"))
        Refresh();
    if (overlay.Button("SaveJson"))
        SaveJson();
    if (overlay.Button("LoadJson"))
        LoadJson();
    if (overlay.Button("Energy"))
        FillEnergy();
}

void MillGachaUITest::CreateUI() {
    WorkshopUpgradeUI::CreateUI(*mill);
}

void MillGachaUITest::Refresh() {
    // A workshop without an open screen has none to refresh.
    for (const auto& screen : {mill->ui, field->ui})
        if (screen)
            screen->RefreshAll();
    if (const auto heroes = The<GameData>().Objects.Get<HeroTeamPanel>())
        heroes->RefreshAll();
    if (const auto button = GachaButton::Instance())
        button->ForceUpdateEnergy();
}

void MillGachaUITest::Populate() {
    for (const auto& [id, count] : testCards)
        for (int i = 0; i < count; ++i)
            user->AddCard({id, GachaUser::IsHero(id) ? Rarity::Legendary : Rarity::Common});
    Console::Info("<color=lime>Test data populated</color>");
}

void MillGachaUITest::SaveJson() {
    Json saved = Json::Object();
    // Both parts come as text. Parsing them first nests them as objects; otherwise they would be
    // stored as quoted strings.
    saved.Set("user", Json::Parse(user->Write()));
    saved.Set("slots", Json::Parse(mill->ToJson()));
    const std::string text = saved.Write(Json::Layout::Indented);
    The<Files>().Write(fileName, text);
    Console::Info("Save → {}\n{}", fileName, text);
}

void MillGachaUITest::LoadJson() {
    const auto text = The<Files>().Read(fileName);
    if (!text)
        return Console::Warning("File not found: {}", fileName);
    if (!Take(*text))
        return Console::Error("{} cannot be read", fileName);
    // Must follow Take, because the hero is looked up in the list that the inventory has only just
    // read.
    mill->Slots()->Hero.RestoreReference(user->Heroes().List);
    Refresh();
    Console::Info("Load ← {}\n{}", fileName, *text);
}

// Answers false for text that is no JSON, lacks a part, or is refused by one of the readers.
bool MillGachaUITest::Take(std::string_view saved) {
    Json json;
    try {
        json = Json::Parse(saved);
    } catch (const JsonError&) {
        return false;
    }
    // Checks that both parts exist before they are used below.
    if (!json.IsObject() || !json.Find("user") || !json["user"].IsObject() || !json.Find("slots"))
        return false;
    // An inventory that fails to read empties itself, so a spare one tries first.
    const std::string cards = json["user"].Write();
    // The order protects the inventory: the spare one reads first, then the slots, and the real
    // one last. If the slots are refused, the chain stops and the user's cards stay as they were.
    return GachaUser().Read(cards) && mill->FromJson(json["slots"].Write()) && user->Read(cards);
}

void MillGachaUITest::FillEnergy() {
    user->AddEnergy(GachaUser::MaxEnergy);
    Refresh();
}
