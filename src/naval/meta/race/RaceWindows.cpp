/*
 * Fills the windows shown at the end of a race: the finishing order, and the chest reward with its
 * name and coins.
 */
#include "naval/meta/race/RaceWindows.h"

#include "engine/scene/Templates.h"
#include "naval/meta/race/Racer.h"

namespace Tessaron {

COMPONENT(RaceLeaderboadSettings, first, user, normal, layout, lost)
COMPONENT(RewardGoldChestSettings, coin, name)

void RaceLeaderboadRenderer::Update(const std::vector<std::string>& sortedResultRace,
                                    const std::string& playerName) {
    // An empty result shows no defeat; otherwise the first name decides.
    settings->lost->SetActive(!sortedResultRace.empty() && sortedResultRace.front() != playerName);
    for (size_t i = 0; i < sortedResultRace.size(); ++i) {
        const auto& name = sortedResultRace[i];
        // Rows are only added, one whenever the list outgrows them. The player's look takes
        // precedence over that of the first place.
        if (i == positions.size()) {
            const auto& pattern = name == playerName ? settings->user
                                  : i == 0           ? settings->first
                                                     : settings->normal;
            positions.push_back(Instantiate(pattern, settings->layout)->GetInChildren<TextExtended>());
        }
        positions[i]->AddValue(std::to_string(i + 1), Racer::ShortName(name), false);
    }
}

void RewardGoldChestRenderer::SetName(const std::string& name) {
    // The text is optional in the settings, so a window without it is left as it is.
    if (settings->name)
        settings->name->AddValue(name);
}

void RewardGoldChestRenderer::SetCoin(int amount) {
    if (settings->coin)
        settings->coin->AddValue(amount);
}

} // namespace Tessaron
