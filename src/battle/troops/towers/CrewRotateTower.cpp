/*
 * Turns the head of a tower by a little each frame until a part that its view has found lies
 * within the aiming angle. `Sweep` asks `CanFire` anew every frame, so the head moves on as soon
 * as the target leaves that angle or goes.
 */
#include "battle/troops/towers/CrewRotateTower.h"

#include "engine/core/Random.h"
#include "foundation/info/GameInfo.h"

CrewRotateTower::CrewRotateTower(const CrewRotateTowerData& data, Owned<IViewArea> view)
    : rotateSpeed(data.degreeRotatatePerSecond), data(data), view(std::move(view)) {
    auto& random = The<Random>();
    random.Reseed(GameInfo::SeedInt());
    // The game's seed fixes this draw, so the same seed gives the same way round. The upper end is
    // left out: 0 to 50 are 51 of the 100 values.
    if (data.rotateRandom && random.Range(0, 100) <= 50)
        rotateSpeed = -rotateSpeed;
}

void CrewRotateTower::Activate(const OwnerFilter& enemyPass, const PartTags& parts) {
    const auto head = view->Transform();
    head->LookAt(head->Position() + (head->Parent() ? head->Parent()->Forward() : Math::forward));
    view->Activate(parts, enemyPass);
    commander = StartTask(Sweep());
}

void CrewRotateTower::Deactivate() {
    view->PartObjects().clear();
    view->Deactivate();
    commander.reset();
}

Routine CrewRotateTower::Sweep() {
    for (const auto head = view->Transform();;) {
        if (!CanFire())
            head->RotateLocal(data.direction, rotateSpeed * The<Clock>().Delta());
        co_await NextFrame();
    }
}

bool CrewRotateTower::CanFire() const {
    const Vec3 eye = view->Transform()->Position();
    // Entries can be null, so each is tested before its node is read.
    return std::ranges::any_of(view->PartObjects(), [&](const Ref<PartObject>& part) {
        return part &&
               Math::Angle(view->Direction(), part->GetNode().Position() - eye) < data.accuracyAimingDegree;
    });
}

OwnerFilter TowerTargetsOf(Side side) {
    return [opposes = OpponentsOf(side)](const Tracked& object) {
        const auto* mortal = As<IDie>(&object);
        return opposes(object) || (mortal && mortal->IsDie());
    };
}
