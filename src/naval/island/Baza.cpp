/*
 * Keeps an island's cannons: which ones stand, which is shown as a preview, and what their loss is
 * worth. The constructor collects and hides the nodes meant for cannons, then erects the planned
 * ones on them. Building and previewing use those same nodes, so both first end a preview that is
 * still shown.
 */
#include "naval/island/Baza.h"

#include "battle/sides/buildings/PlaceForBuilding.h"
#include "naval/island/BazaSnapshot.h"
#include "platform/Console.h"

namespace Tessaron {

REGISTER_COMPONENT(DetectorLandingDisaster);

// The base is built before the members, so it reads `given` before `data` takes over the contents,
// and BuildingsManager exists when ColonyHealth is set from it.
Baza::Baza(Ref<Node> root, BazaData given, const BazaSpawnData& spawnData)
    : ColonyBase(
          std::move(root), given.colonyHealthData, given.sourcePeopleData,
          {spawnData.baseSide, spawnData.buildingMode, spawnData.buildingPlaces, spawnData.cannonPlaces}),
      ColonyHealth(BuildingsManager), data(std::move(given)) {
    for (const auto& node : Render()->Descendants())
        if (node->name == data.nameCannonObject)
            cannonPlaces.emplace_back(node)->SetActive(false);
    // The first plan for a place wins; a later one is used only if the earlier could not be
    // erected.
    for (const auto& place : spawnData.cannonPlaces)
        if (!CannonAt(place.numePlace))
            Erect(place);
    Register();
}

int Baza::StandingDefences() const {
    return static_cast<int>(
        std::ranges::count_if(cannons, [](const auto& cannon) { return !cannon->IsDie(); }));
}

int Baza::Losses() const {
    const auto wrecked = [](const auto& cannon) { return cannon->Health.Amount.Get() <= 0; };
    // Two destroyed houses and one wrecked cannon make 2 * 2 + 1 = 5.
    return pointsOfCannon * static_cast<int>(std::ranges::count_if(cannons, wrecked)) +
           pointsOfHouse * ColonyHealth->CountDestroyed();
}

Ref<Node> Baza::CannonPlace(int place) const {
    const auto* found =
        FindIf(cannonPlaces, [&](const auto& node) { return PlaceForBuilding::Marks(*node, place); });
    if (!found)
        Console::Error("The island has no place {} for a cannon.", place);
    return found ? *found : nullptr;
}

Ref<ColonyCannon> Baza::CannonAt(int place) const {
    const auto* found = FindIf(cannons, [&](const auto& cannon) { return cannon->NumPlace == place; });
    return found ? Ref<ColonyCannon>(*found) : nullptr;
}

void Baza::Erect(const BuildingPlace& place) {
    // Kind and place are both looked up before the model is activated, so a plan that fails here
    // does not make the node visible.
    const auto* kind = FindBy(data.cannonsData, &ColonyCannonData::id, place.nameKey);
    if (!kind)
        return Console::Error("There is no kind of cannon \"{}\".", place.nameKey);
    const auto model = CannonPlace(place.numePlace);
    if (!model)
        return;
    model->SetActive(true);
    cannons.emplace_back(Make<ColonyCannon>(ID(), model, *kind, GetSide(), place.numePlace, buildingMode))
        ->Show(false);
}

void Baza::AddCannon(int place, const std::string& nameKey) {
    // The preview goes first, as hideColonyCannon may refer to the very cannon that is erased
    // below.
    HidePreviewCannon();
    Note(place, nameKey);
    std::erase_if(cannons, [&](const auto& cannon) { return cannon->NumPlace == place; });
    Erect({place, nameKey});
}

void Baza::ShowPreviewCannon(int place, const std::string& nameKey) {
    HidePreviewCannon();
    const auto model = CannonPlace(place);
    if (!model)
        return;
    // Null when the place is empty; then no cannon has to come back after the preview.
    if ((hideColonyCannon = CannonAt(place)))
        hideColonyCannon->Hide();
    model->SetActive(true);
    previewCannon = Make<ColonyCannonRender>(model, true);
    previewCannon->SetModel(nameKey);
    previewCannon->Show(true);
}

void Baza::HidePreviewCannon() {
    // The preview is hidden before the cannon shows again, since both use the node of the same
    // place. With no preview up, neither branch runs.
    if (const auto shown = std::move(previewCannon))
        shown->Hide();
    if (const auto hidden = std::exchange(hideColonyCannon, nullptr))
        hidden->Show(false);
}

// Passes the present side, which can differ from the one a cannon was made with once the island
// has been taken.
void Baza::ActivateDefences() {
    for (const auto& cannon : cannons)
        cannon->Activate(GetSide());
}

void Baza::DeactivateDefences() {
    for (const auto& cannon : cannons)
        cannon->Deactivate();
}

} // namespace Tessaron
