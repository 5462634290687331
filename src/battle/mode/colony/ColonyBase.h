#pragma once

#include "battle/UnitContracts.h"
#include "battle/sides/buildings/BuildingsManager.h"
#include "battle/sides/people/ColonySourcePeople.h"

/// The home of one side, on land or at sea: its houses and the people who come out of them. It passes to the
/// enemy with its last house. What defends it is added by the kind of colony.
class ColonyBase : public Tracked, public ISide, public IIntID {
public:
    /// Whose it is now.
    Reactive<Side> BaseSide;
    Owned<::BuildingsManager> BuildingsManager;
    /// Null for a colony that is only shown for building.
    Owned<ColonySourcePeople> SourcesPeople;
    /// The places of the houses, then those of the defences.
    std::vector<BuildingPlace> BuildingPlaces;

    Side GetSide() const override { return BaseSide.Get(); }
    int ID() const override { return id; }
    const Ref<Node>& Render() const { return rootBaza; }
    bool IsActive() const { return isActive; }
    /// The walls or cannons that fight; after `Deactivate` there are none.
    virtual int StandingDefences() const = 0;

    /// People come out of its houses, and its defences fight.
    void Activate();
    void Deactivate();
    /// Hands the colony to its conqueror, whole or in ruins.
    virtual void Surrender(Side conqueror, bool whole);

    /// Replaces what stands on the place.
    void AddBuilding(int place, const std::string& nameKey);

protected:
    struct Plan {
        Side side;
        bool buildingMode;
        const std::vector<BuildingPlace>&houses, &defences;
    };

    /// Takes over the root. Throws `Absent` where that has no child "Buildings".
    ColonyBase(Ref<Node> root, BuildingsManagerData houses, const SourcePeopleData& people, const Plan& plan);

    /// The last step of building it: from now on it is found, and a hit on its houses leads to it.
    void Register();
    void Note(int place, const std::string& nameKey);

    virtual void ActivateDefences() = 0;
    virtual void DeactivateDefences() = 0;

    const bool buildingMode;

private:
    const int id;
    OwnNode rootBaza;
    bool isActive = false;
};
