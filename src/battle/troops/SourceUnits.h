#pragma once

#include "battle/tokens/PeopleHoowerData.h"
#include "engine/scene/Node.h"

struct Rect;
class PeopleHoower;
class SubPeopleResourceRender;

/// What the factories of troops and of ships share: a side's spawn zone, and the tokens of people that fly to
/// its newest unit.
class SourceUnits : public Tracked {
public:
    ~SourceUnits() override;

    /// The box of the spawn zone.
    Bounds Area() const;

    /// Scatters tokens of people there, in place of the last ones.
    void SpawnResource(Vec3 worldPoint);
    void SpawnResourceScreen(Vec2 screenPoint);
    /// Paying for a unit at the counter shows none.
    void SpawnResource(const Rect&) {}

protected:
    /// A missing zone is logged with the word for its units.
    SourceUnits(Ref<Node> zone, PeopleHoowerData hoowerData, std::string_view unitWord);

    bool CanSpawn() const { return zone && hoowerPeople; }
    Quat Facing() const { return zone ? zone->Rotation() : Math::noTurn; }
    void DrawPeopleTo(const Ref<Node>& unit, Side side) const;

    Ref<Node> zone;

private:
    PeopleHoowerData hoowerData;
    Owned<PeopleHoower> hoowerPeople;
    OwnedList<SubPeopleResourceRender> subPeoples;
};
