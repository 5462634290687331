#pragma once

#include "battle/mode/colony/ColonyBase.h"
#include "naval/island/BazaData.h"
#include "naval/island/BazaSpawnData.h"
#include "naval/weapons/cannons/ColonyCannon.h"
#include "naval/weapons/cannons/ColonyCannonRender.h"

namespace Tessaron {

/// The buildings of an island are those of a colony on land, with other numbers and a model for each kind.
using ColonyHealth = ::BuildingsManager;

/// One island with its houses and cannons: in a battle, or shown for the player to build on.
class Baza : public ColonyBase {
public:
    static constexpr int pointsOfCannon = 1, pointsOfHouse = 2;

    const Ref<Tessaron::ColonyHealth> ColonyHealth;
    /// In the order in which they were made.
    OwnedList<ColonyCannon> cannons;

    /// Takes over the root, a copy of "naval/Island". A house or cannon of an unknown kind, or for a place
    /// that the root lacks, is logged and left out.
    Baza(Ref<Node> rootBaza, BazaData data, const BazaSpawnData& spawnData);

    int StandingDefences() const override;
    /// The points of the cannons and houses whose health is gone.
    int Losses() const;

    /// Replaces what stands on the place.
    void AddCannon(int place, const std::string& nameKey);
    /// Shows how that kind would look, instead of what stands on the place.
    void ShowPreviewCannon(int place, const std::string& nameKey);
    void HidePreviewCannon();

private:
    void ActivateDefences() override;
    void DeactivateDefences() override;
    Ref<Node> CannonPlace(int place) const;
    Ref<ColonyCannon> CannonAt(int place) const;
    void Erect(const BuildingPlace& place);

    BazaData data;
    std::vector<Ref<Node>> cannonPlaces;
    Owned<ColonyCannonRender> previewCannon;
    Ref<ColonyCannon> hideColonyCannon;
};

} // namespace Tessaron
