#pragma once

#include "battle/troops/Troop.h"
#include "battle/troops/warriors/MasterWarriors.h"

/// Makes one troop of a model that stands in the scene, without a factory.
class TestTroop : public Component {
public:
    /// Activates the troop, also when it is set later; that works once.
    bool initFullTroopOnStart = false;
    Side side = Side::First;
    std::string kind;
    Ref<Node> troop;
    /// Gives the figures a second set of weapons to try by hand; the troop never uses them.
    std::optional<WarriorSwordData> cannonData;
    /// Without it the kind has its usual numbers.
    SharedTroopData troopData;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void Update() override;

    Ref<Troop> Logic() const { return logic; }
    /// Null without `cannonData`.
    Ref<MasterWarriors> Warriors() const { return masterWarriors; }

private:
    Owned<Troop> logic;
    Owned<MasterWarriors> masterWarriors;
    bool onceRun = false;
};

/// Has the archers of a wall that is only scenery shoot for a side.
class TestWallArchers : public Component {
public:
    Side side = Side::First;

    void Fields(FieldVisitor& v) override;
    void Start() override;

private:
    Owned<Troop> archers;
};
