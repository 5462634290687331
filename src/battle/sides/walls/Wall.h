#pragma once

#include "battle/UnitContracts.h"
#include "battle/sides/walls/WallData.h"
#include "foundation/entity/Health.h"

class ICannon;
class Troop;
class WallRender;

/// Shuts one lane of a colony until hits have used up its health, while archers shoot from its top.
class Wall : public Tracked, public ISide, public IIntID, public IDie, public IParts, public ITransform {
public:
    enum class State { None, Life, Die };

    /// The place it stands on.
    const Ref<Node> Root;
    const std::string NameKey;
    const int NumPlace;
    ::Health Health;
    /// Once, a moment after it has fallen.
    Event<> onDie;
    /// Free for its owner to note that he has moved it back.
    bool OffsetedBack = false;
    /// A wall is built without one. One that is put here ends with it.
    Owned<ICannon> cannon;

    /// `idSurce` is the id of its colony. A `preview` is only shown: it never falls.
    Wall(int idSurce, const Ref<Node>& rootModel, WallData data, Side side, int numPlace, bool preview);

    Side GetSide() const override { return side; }
    int ID() const override { return id; }
    /// Also while it is only switched off.
    bool IsDie() const override { return state != State::Life; }
    const PartList& Parts() const override { return parts; }
    Ref<Node> Transform() const override;
    State GetState() const { return state; }
    /// Null where it has no archers.
    Ref<Troop> TroopOnWall() const;

    /// Lets it be found and its archers fight. A fallen wall stays down.
    void Activate(Side = Side::None);
    void Deactivate();
    /// The enemy holds what still stands of it, without its archers.
    void Surrender();
    void Show(bool preview = false);
    void Hide();
    /// Nothing happens without a cannon.
    void Fire(Vec3 target);

private:
    void TakeHits();
    void PostArchers();
    void OnHealth(float amount);
    void DriveBesiegersBack() const;

    WallData data;
    Side side;
    int id;
    State state = State::Life;
    Owned<WallRender> render;
    PartList parts;
    Owned<Troop> troopOnWall;
};
