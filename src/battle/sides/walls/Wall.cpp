/*
 * Runs a wall from standing to ruin. Impacts on its receivers lower `Health`, whose subscription
 * leads to `OnHealth`. That shows the damage or, at zero, switches off the wall and its archers,
 * pushes besiegers back and lets the render finish before `onDie` is raised. `Activate` and
 * `Deactivate` move the state between `Life` and `None`, but nothing leads out of `Die`.
 */
#include "battle/sides/walls/Wall.h"

#include "battle/sides/ViewBattlefield.h"
#include "battle/sides/walls/WallRender.h"
#include "battle/troops/Troop.h"
#include "battle/troops/weapons/ICannon.h"
#include "foundation/impact/ReceiveImpact.h"
#include "foundation/registry/ObjectCollect.h"
#include "foundation/scene/HierarchyHelpers.h"

namespace {

constexpr float halfALane = 0.5f;
/// How far from its place a squad halts where no wall was built.
constexpr float roomBeforeARuin = 2.2f;

} // namespace

// Members are set in the order of the header: `NameKey` and `Health` take their values before
// `given` is moved into `data`, and the render then reads the id from `data`.
Wall::Wall(int idSurce, const Ref<Node>& rootModel, WallData given, Side side, int numPlace, bool preview)
    : Root(rootModel), NameKey(given.id), NumPlace(numPlace), Health(given.health), data(std::move(given)),
      side(side), id(idSurce), render(Make<WallRender>(rootModel, data.id)), parts(ClaimParts(*Root, *this)) {
    render->SetSide(side);
    TakeHits();
    PostArchers();
    if (!preview)
        Health.Amount.Subscribe(*this, [this](float amount) { OnHealth(amount); });
}

Ref<Node> Wall::Transform() const {
    return render->Transform();
}

Ref<Troop> Wall::TroopOnWall() const {
    return troopOnWall;
}

void Wall::TakeHits() {
    for (const auto& receiver : Root->GetAllInChildren<ReceiveImpact>()) {
        receiver->onImpact.Add(*this, [this, receiver](const ImpactData& impact) {
            Health.Decrease(impact.wallDamage);
            // Only the receiver that was struck is switched off, once the health is used up.
            if (Health.Amount.Get() <= 0 && receiver)
                receiver->GetNode().SetActive(false);
        });
    }
}

void Wall::PostArchers() {
    if (data.nameRootOfTroopOnWall.empty() || !data.troopData || !Transform())
        return;
    if (const auto post =
            HierarchyHelpers::FindObject(Transform(), data.nameRootOfTroopOnWall, true, false)) {
        troopOnWall = Make<Troop>(data.kindTroop, post, data.troopData, side);
        troopOnWall->Station(side);
        // After the release `TroopOnWall` gives null, which is why each use of the archers checks
        // for them first.
        troopOnWall->onRelease.Add(*this, [this] { troopOnWall.reset(); });
    }
}

void Wall::OnHealth(float amount) {
    if (state == State::Die)
        return;
    if (amount > 0)
        return render->Health(amount, Health.Max.Get());
    // Has to come before `Deactivate`, which would turn `Life` into `None` and let the wall be
    // activated again. It also makes any later change of health return at the top.
    state = State::Die;
    Deactivate();
    DriveBesiegersBack();
    render->Dead([this] {
        // A listener of `onDie` may destroy the wall, so after the event only this local copy is
        // used and no member.
        const auto place = Root;
        onDie.Raise();
        if (place)
            place->SetActive(false);
    });
}

// So the defender's own place behind them is free, and the loss of a wall does not shut the lane for him.
void Wall::DriveBesiegersBack() const {
    const Vec3 outwards = MarchDirection(side);
    for (const auto& squad : ViewBattlefield::Troops(Opponent(side))) {
        const Vec3 at = squad->Transform()->Position(), way = at - Root->Position();
        const float distance = glm::dot(way, outwards);
        // Given a direction of length one, a squad 1.5 in front of the wall moves 0.7 outwards, to
        // 2.2. Squads behind the wall, further out, or half a lane or more to the side stay where
        // they are.
        if (std::abs(way.x) < halfALane && distance > 0 && distance < roomBeforeARuin)
            squad->Transform()->SetPosition(at + outwards * (roomBeforeARuin - distance));
    }
}

void Wall::Activate(Side) {
    if (state == State::Die)
        return;
    ObjectCollect::Registry(*this);
    Root->SetActive(true);
    state = State::Life;
    if (troopOnWall)
        troopOnWall->Activate();
}

void Wall::Deactivate() {
    ObjectCollect::Unregistry(*this);
    if (troopOnWall)
        troopOnWall->Deactivate();
    if (state == State::Life)
        state = State::None;
}

void Wall::Surrender() {
    // True for a wall that is only switched off as well, so a surrender must come before
    // `Deactivate` to have any effect.
    if (IsDie())
        return;
    if (troopOnWall)
        troopOnWall->Die();
    render->ShowSurrender(Opponent(side));
}

void Wall::Show(bool) {
    // A new model would have neither parts nor archers, so one that stands is kept.
    if (!Transform())
        render->SetModel(data.id);
    render->Show();
}

void Wall::Hide() {
    render->Hide();
}

void Wall::Fire(Vec3 target) {
    if (cannon)
        cannon->Fire(target);
}
