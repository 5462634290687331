/*
 * Records once where each figure stands as seen from the body, then in every frame walks the
 * living back to those slots as the body moves. Spawn puts everybody straight into his slot;
 * Update moves those who stand, settles whether the formation is complete, and only then lets the
 * fallen trade slots and draws the rear mark along. Whether a figure walks is read from the ground
 * it covered since the last frame, so whatever makes it jump must renew lastPosition too.
 */
#include "battle/troops/warriors/GroupWarriorsController.h"

#include "engine/core/Random.h"
#include "engine/core/Strings.h"
#include "platform/Console.h"

COMPONENT(GroupWarriorsController, rootTroop, rearMark, keyNameWarrior, keepFormation, moveSpeed,
          rotationSpeed, useRandomSpeed, stepRandomSpeedInPercent, stopThreshold, startThreshold)

namespace {

constexpr float inPlaceDegrees = 1, inPlaceDistance = 0.05f;
constexpr float sameRank = 0.01f, farthestSidestep = 3;
constexpr float rearMarkSpeed = 1.5f;

} // namespace

std::vector<Ref<Node>> FindChildObjectsByName(const Ref<Node>& root, std::string_view namePart) {
    std::vector<Ref<Node>> found;
    if (root)
        root->Search(Among::All, [&](Node& node) {
            if (Strings::StartsWithIgnoringCase(node.name, namePart))
                found.emplace_back(node);
            return false;
        });
    return found;
}

void GroupWarriorsController::Init() {
    // The slots are taken once; measured again later, they would follow figures that have already
    // moved.
    if (std::exchange(isInitialized, true))
        return;
    const Node& body = GetNode();
    for (const auto& node : FindChildObjectsByName(rootTroop, keyNameWarrior)) {
        const auto figure = node->GetInChildren<WarriorRender>();
        if (!figure) {
            Console::Error("WarriorRender component not found on {}", node->name);
            continue;
        }
        // Undoing the body's turn leaves the figure's turn as seen from the body; WalkToSlot
        // multiplies the body's present turn back in.
        const Slot slot{body.InverseTransformPoint(node->Position()),
                        glm::conjugate(body.Rotation()) * node->Rotation(), figure->settings.lineNumInTroop};
        figure->CurrentLineNumInTroop = slot.line;
        members.push_back({figure, slot, node->Position()});
    }
}

void GroupWarriorsController::Spawn() {
    // The body goes back first, because on the first spawn Init measures the slots from it.
    GetNode().SetLocalPosition(Math::zero);
    GetNode().SetLocalRotation(Math::noTurn);
    Init();
    for (auto& [figure, slot, lastPosition] : members) {
        if (!figure || !figure->Transform())
            continue;
        figure->Transform()->SetLocalPosition(slot.position);
        figure->Transform()->SetLocalRotation(slot.rotation);
        // Without this ShowWalk would take the jump into the slot for a very fast walk.
        lastPosition = figure->Transform()->Position();
        figure->Spawn();
    }
    // No limit on the distance, so the mark jumps to its place at once.
    MoveRearMark(std::numeric_limits<float>::infinity());
}

void GroupWarriorsController::Update() {
    const float seconds = The<Clock>().Delta();
    // ShowWalk divides by this time, so a frame in which the clock stands still is skipped.
    if (seconds <= 0)
        return;

    bool anyBusy = false, anyFallen = false, allInPlace = true;
    for (auto& member : members) {
        if (!member.Stands()) {
            anyFallen = true;
            continue;
        }
        anyBusy |= member.figure->IsAttack() || member.figure->IsAiming();
        allInPlace &= WalkToSlot(member, seconds);
        ShowWalk(member, seconds);
    }
    // Once complete, the formation stays so while figures lag behind a marching body; only a
    // strike or an aim breaks it. To regain it, all who stand must be in place.
    isFormationComplete = !anyBusy && (allInPlace || isFormationComplete);

    if (keepFormation && anyFallen)
        CloseRanks();
    if (anyFallen)
        MoveRearMark(rearMarkSpeed * seconds);
}

void GroupWarriorsController::MoveRearMark(float farthest) const {
    float sumX = 0, standing = 0, rear = std::numeric_limits<float>::max();
    for (const auto& member : members)
        if (member.Stands()) {
            sumX += member.slot.position.x;
            rear = std::min(rear, member.slot.position.z);
            ++standing;
        }
    // With nobody standing there is no middle to divide for, and the mark stays where it was.
    if (!rearMark || standing == 0)
        return;
    // Slots at x -1, 0 and 4 with z 0, 0 and -2 give (1, 0, -2): the mean sideways, the hindmost
    // rank in depth.
    const Vec3 goal{sumX / standing, 0, rear};
    if (!Math::Same(rearMark->LocalPosition(), goal))
        rearMark->SetLocalPosition(Math::MoveTowards(rearMark->LocalPosition(), goal, farthest));
}

/// Answers whether he was there already.
bool GroupWarriorsController::WalkToSlot(Member& member, float seconds) const {
    Node& node = *member.figure->Transform();
    const Vec3 position = node.Position(), goal = GetNode().TransformPoint(member.slot.position);
    const Quat rotation = node.Rotation(), facing = GetNode().Rotation() * member.slot.rotation;

    const Vec3 way = (goal - position) * Vec3(1, 0, 1);
    const bool inPlace = Math::SqrLength(way) <= inPlaceDistance * inPlaceDistance &&
                         Math::Angle(rotation, facing) <= inPlaceDegrees;
    // The controller turns a figure that aims; turning it here as well would pull it off its
    // target.
    if (!inPlace && !member.figure->IsAiming())
        node.SetRotation(Math::Slerp(rotation, facing, rotationSpeed * seconds));

    // Runs for figures already counted as in place too, so that they cover the last 0.05 to the
    // slot.
    if (!Math::Same(position, goal)) {
        const float speed = useRandomSpeed ? GetRandomMoveSpeedForLineNum(member.slot.line) : moveSpeed;
        node.SetPosition(Math::MoveTowards(position, goal, speed * seconds));
    }
    return inPlace;
}

void GroupWarriorsController::ShowWalk(Member& member, float seconds) const {
    WarriorRender& figure = *member.figure;
    const Vec3 position = figure.Transform()->Position();
    const float speed = glm::distance(std::exchange(member.lastPosition, position), position) / seconds;
    // Two thresholds keep the clip from flickering: at a speed of 0.003, with the default values,
    // a walker walks on and a standing figure stays still.
    const bool walks = speed > (figure.IsWalking() ? stopThreshold : startThreshold);
    if (walks != figure.IsWalking() && !figure.IsInTransition())
        walks ? figure.PlayWalk() : figure.StopWalk();
}

// The fallen trade slots with the living, so every gap wanders to the rear.
void GroupWarriorsController::CloseRanks() {
    for (auto& fallen : members) {
        if (fallen.Stands())
            continue;
        // With slots at z 0, -1 and -2 and the front man fallen, the second takes z 0 and the gap
        // lies at -1; the next pass gives that to the third. A gap with nobody behind it stays
        // with the fallen.
        if (auto* heir = NextBehind(fallen.slot.position)) {
            std::swap(fallen.slot, heir->slot);
            heir->figure->CurrentLineNumInTroop = heir->slot.line;
        }
    }
}

// By the slots they hold, not by where they are: one on his way forward would be called to every gap in turn.
GroupWarriorsController::Member* GroupWarriorsController::NextBehind(Vec3 gap) {
    Member* next = nullptr;
    Vec3 least{0};
    for (auto& member : members) {
        const Vec3 way{std::abs(gap.x - member.slot.position.x), 0, gap.z - member.slot.position.z};
        if (way.z <= sameRank || way.x >= farthestSidestep || !member.Stands())
            continue;
        // The nearer rank wins, and the smaller sidestep only within a rank. Of men 1 behind and
        // 0.5 aside, 2 behind and 0 aside, and 1.005 behind and 0.2 aside, the last is chosen, as
        // 0.005 counts as the same rank.
        if (!next || (std::abs(way.z - least.z) > sameRank ? way.z < least.z : way.x < least.x)) {
            next = &member;
            least = way;
        }
    }
    return next;
}

float GroupWarriorsController::GetRandomMoveSpeedForLineNum(int line) const {
    if (line == 1)
        return moveSpeed;
    const Vec2 steps = line == 2 ? Vec2(1, 1.5f) : line == 3 ? Vec2(1.2f, 2) : Vec2(1.5f, 3);
    return moveSpeed * (1 - The<Random>().Range(steps.x, steps.y) * stepRandomSpeedInPercent / 100);
}
