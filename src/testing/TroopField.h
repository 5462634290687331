#pragma once

#include "battle/troops/SourceTroops.h"
#include "foundation/impact/ImpactData.h"
#include "testing/HeadlessGame.h"

/// Something of a side that stands on the field, takes hits and keeps a list of them.
class Dummy : public Tracked, public ISide, public IParts, public ITransform, public IIntID, public IDie {
public:
    std::vector<ImpactData> hits;
    Side side;
    bool dead = false;
    OwnNode node;

    /// A box of 1 x 2 x 0.4, standing on the place.
    Dummy(Side side, Vec3 place, const std::string& tag = "body");

    Side GetSide() const override { return side; }
    const PartList& Parts() const override { return parts; }
    Ref<Node> Transform() const override { return node; }
    int ID() const override { return id; }
    bool IsDie() const override { return dead; }

private:
    int id;
    PartList parts;
};

/// A game with a camera, a canvas and a factory of troops for either side.
class TroopField : public HeadlessGame {
public:
    /// What the next troop is made from.
    SourceTroopsData data = SourceTroopsData::Standard();

    TroopField();

    void Tune(std::string_view kind, const std::function<void(TroopData&)>& change);
    /// Facing the other side, and just appearing.
    Ref<Troop> Send(std::string_view kind, Side side, float z, float x = 0);
    /// The same, but it never marches, and has finished appearing when this returns.
    Ref<Troop> Post(std::string_view kind, Side side, float z = 0, float x = 0);

    /// All troops go at once.
    void Clear() { factories.clear(); }

    static Vec3 PlaceOf(const Ref<Troop>& troop) { return troop->Transform()->Position(); }
    static void Hit(const Ref<Troop>& troop, ImpactData hit);

private:
    OwnedList<SourceTroops> factories;
};
