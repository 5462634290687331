#pragma once

#include "battle/troops/views/WarriorRender.h"

/// The nodes in and below `root`, switched off or not, whose names begin with the text in any case.
std::vector<Ref<Node>> FindChildObjectsByName(const Ref<Node>& root, std::string_view namePart);

/// Keeps the figures of a troop in formation around its body: each walks to its slot, and those behind step
/// into the slots of the fallen. The slots are where the figures stand at the first spawn.
class GroupWarriorsController : public Component {
public:
    Ref<Node> rootTroop;
    /// Where given, a child of the body that is kept between those who still stand, at their last rank.
    Ref<Node> rearMark;
    std::string keyNameWarrior = "Warrior1";
    bool keepFormation = true;
    float moveSpeed = 3; ///< A troop that marches keeps writing its own speed here.
    float rotationSpeed = 5;
    /// Lets the ranks further back straggle.
    bool useRandomSpeed = false;
    float stepRandomSpeedInPercent = 10;
    /// The speeds at which a figure is seen to stop and to start walking.
    float stopThreshold = 0.001f;
    float startThreshold = 0.005f;

    void Fields(FieldVisitor& v) override;
    void Update() override;

    bool IsInitialized() const { return isInitialized; }
    /// Lost when anybody strikes or aims; regained when nobody does and all stand in their slots.
    bool IsFormationComplete() const { return isFormationComplete; }

    void Init();
    /// Puts the body back to the origin of its model and everybody into his slot, where he appears.
    void Spawn();
    void Attack() { isFormationComplete = false; }
    float GetRandomMoveSpeedForLineNum(int line) const;

private:
    /// Counted from the body.
    struct Slot {
        Vec3 position;
        Quat rotation;
        uint8_t line;
    };
    struct Member {
        Ref<WarriorRender> figure;
        Slot slot;
        Vec3 lastPosition;

        bool Stands() const { return figure && figure->IsAlive() && figure->Transform(); }
    };

    bool WalkToSlot(Member& member, float seconds) const;
    void ShowWalk(Member& member, float seconds) const;
    void CloseRanks();
    void MoveRearMark(float farthest) const;
    Member* NextBehind(Vec3 gap);

    std::vector<Member> members;
    bool isInitialized = false;
    bool isFormationComplete = false;
};
