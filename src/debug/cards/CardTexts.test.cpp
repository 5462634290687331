/*
 * Opens the windows of cards, heroes and workshops and looks for faults in their texts, in English
 * and then in Russian. Faults are reported without ending the test, so one run lists them for both
 * languages.
 */
#include "engine/paint/TextFaults.h"
#include "player/cards/GachaConfig.h"
#include "progression/cards/CardInfoPopupUI.h"
#include "progression/heroes/HeroTeamPanel.h"
#include "testing/CardsBench.h"

TEST_CASE_FIXTURE(CardsBench, "the windows of every card, hero and workshop read well in both languages") {
    const auto panel = The<GameData>().Objects.Get<HeroTeamPanel>();
    panel->OpenSelectMode(*this, {});
    const auto read = [](const char* what) {
        for (const char* language : {"English", "Russian"}) {
            The<Localization>().SetLanguage(language);
            for (const auto& fault : TextFaults())
                FAIL_CHECK(std::string(what) << " in " << std::string(language) << ": " << fault);
        }
    };
    // Has to come before the cards are added below, while there is no hero to choose.
    read("choosing among no heroes");
    panel->CloseSelectMode();

    for (const auto& [rarity, pool] : GachaConfig::Pools())
        for (const auto& [id, weight] : pool) {
            user->AddCard(id, 12);
            CardInfoPopupUI::Create(id, "CanvasBaza");
        }
    for (const auto& hero : user->Heroes().List) {
        hero->Place = HeroPlace::Cutblock;
        panel->OnHeroClicked(hero);
    }
    for (const char* workshop : {"Field", "Mill", "Camp"})
        REQUIRE(WorkshopUpgradeUI::CreateUI(*Workshop(workshop)));
    // The windows opened above are not closed in between, so one reading covers them together.
    Frames();
    read("the windows");
}
