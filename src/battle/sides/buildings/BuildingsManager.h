#pragma once

#include "battle/sides/buildings/Building.h"
#include "battle/sides/buildings/BuildingPlace.h"
#include "battle/sides/buildings/RegeneratorHealth.h"
#include "engine/scene/OwnNode.h"

class BuildingRenderSettings;
class DisasterSoldier;
struct DisasterAttack;

/// The buildings of one colony. It spreads the enemy's strikes over them, and changes sides with the last.
class BuildingsManager : public Tracked {
public:
    /// With the number of a place, whenever its building is handed to a side.
    Event<int> onChangedSideBuilding;
    /// With the health of all together, after each strike that a soldier has carried.
    Event<float> onChangedHealth;
    RegeneratorHealth RegenerationHealth;
    Team MyTeam;

    /// Takes over the node that holds the places. Without `isDisaster` no strike reaches it. A place that
    /// the data or the template does not know is logged and left empty.
    BuildingsManager(Ref<Node> root, BuildingsManagerData data, const std::vector<BuildingPlace>& ids,
                     bool isDisaster, bool isoRender = false);

    const OwnedList<Building>& Buildings() const { return buildings; }
    bool IsoRender() const { return isoRender; }
    /// How many buildings have health left.
    int Count() const;
    int CountDestroyed() const;

    /// A strong strike is split into as many as four shares, which go to the nearest buildings; see
    /// `buildingsBeyondShares`.
    void Damage(const DisasterAttack& attack);
    /// Hands the buildings to that side, one after another: as ruins, or as they stand.
    void Capitulation(Side side, bool asTheyStand = false);
    void SetHealthForTutorial();

    void StartRepair();
    void StopRepair() { RegenerationHealth.Stop(); }
    /// Captures buildings of other sides for this one, until the amount is used up.
    void Repair(Side side, float amountRepair);

    /// Replaces what stands on the place. The colony's side does not depend on such a building.
    void AddBuilding(int numPlace, const std::string& nameKey);
    void ShowPreviewBuilding(int numPlace, const std::string& nameKey);
    void HidePreviewBuilding();

private:
    using Placeholders = std::vector<Ref<BuildingRenderSettings>>;

    Placeholders AllPlaceholders() const;
    void PostSoldiers(const BuildingRenderSettings& first);
    Ref<Building> Erect(const BuildingPlace& place, Placeholders& vacant);
    void ChooseModel(const std::string& nameKey, const Ref<Node>& model) const;
    Ref<Building> BuildingAt(int numPlace) const;
    void OnBuildingSide(int numPlace, Side holder);
    void Strike(Building& building, const DisasterAttack& attack, float share);

    BuildingsManagerData data;
    OwnNode rootModel;
    bool isoRender;
    OwnedList<Building> buildings;
    OwnedList<DisasterSoldier> disasterSoldierSide1, disasterSoldierSide2;
    Ref<Building> hiddenForPreview;
    Owned<BuildingRender> preview;
};
