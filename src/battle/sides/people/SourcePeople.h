#pragma once

#include "battle/sides/people/People.h"
#include "engine/scene/OwnNode.h"
#include "foundation/pool/ObjectPool.h"
#include "foundation/spawn/SpawnAreaPoints.h"

#include <map>

/// The templates of the items.
class SourcePeopleRenderSettings : public Component {
public:
    Ref<Node> peopleModelSide1, peopleModelSide2;

    void Fields(FieldVisitor& v) override;
};

/// Gathers production, and lets an item of people appear at one of its sources whenever there is enough.
class SourcePeople : public Tracked {
public:
    /// People a second.
    Reactive<float> SpeedMoneyUp;
    /// Items that are made from now on go by it.
    SourcePeopleData data;

    /// `model` carries the `SourcePeopleRenderSettings`.
    SourcePeople(const Ref<Node>& model, SourcePeopleData data);
    ~SourcePeople() override;

    /// The side for which people were last brought forth.
    Side GetSide() const { return side; }
    /// Every item it has made and still keeps.
    const std::vector<Ref<People>>& ResourcePeaople() const { return items; }

    /// Items appear around the `SpawnAreaCircleSettings` below the node, each with `extAmount` more people.
    /// Throws for an id that it has already.
    void AddSource(int id, const Ref<Node>& transform, int extAmount);
    void RemoveSource(int id);
    void ClearSource();
    /// Starts anew, with the circles that are marked on the children of the node.
    void SetSpawnArea(const Ref<Node>& transform);
    int CountSource() const { return spawnArea.Count(); }

    /// Produces for that many seconds, unless too many items are out. True when that was enough for one.
    bool Spawn(Side forSide, float timeDelta);
    /// One item at once, unless too many are out.
    void Spawn(Side forSide);
    /// The items that wait leave, and the tokens under way vanish.
    void SendHome();

private:
    int Limit() const;
    void DestroyTokens() const;
    void SpawnItem();
    Owned<People> MakeItem();
    Owned<People> MakePooledItem();

    Ref<SourcePeopleRenderSettings> renderSettings;
    SpawnAreaPoints spawnArea;
    std::map<int, int> extendPeople;
    Side side = Side::None;
    float peopleUp = 0;
    /// Pooled items that wait to be taken.
    int countPeopleViewPlayer = 0;
    OwnNode poolRoot;
    ObjectPool<People> pool;
    OwnedList<People> unpooled;
    std::vector<Ref<People>> items;
};
