/*
 * Runs an island gun through its states. Hits on the model lower `Health`, whose changes reach
 * `OnHealth`; at zero that switches the gun off, plays the death and raises `onDie` when the
 * render calls back. `Activate` and `Deactivate` may alternate, but nothing leads out of `Die`.
 * The gun and its crew exist only if `Man` ran and found both of its nodes, so the methods test
 * for them first.
 */
#include "naval/weapons/cannons/ColonyCannon.h"

#include "battle/troops/guns/Cannon.h"
#include "battle/troops/guns/CrewCannon.h"
#include "foundation/impact/ReceiveImpact.h"
#include "foundation/registry/ObjectCollect.h"
#include "naval/weapons/cannons/ColonyCannonRender.h"
#include "naval/weapons/cannons/ViewSphereArea.h"
#include "platform/Console.h"

namespace Tessaron {

ColonyCannon::ColonyCannon(int idSource, const Ref<Node>& rootModel, const ColonyCannonData& data, Side side,
                           int numPlace, bool preview)
    : NameKey(data.id), NumPlace(numPlace), Health(data.health), root(rootModel), id(idSource), side(side),
      enemyParts(data.enemy.parts), render(Make<ColonyCannonRender>(rootModel, false)) {
    render->SetModel(NameKey);
    render->SetSide(side);
    parts = ClaimParts(*root, *this);
    // A preview does not listen to its health, so hits lower the amount but never reach
    // `OnHealth`.
    if (!preview) {
        Man(data);
        Health.Amount.Subscribe(*this, [this](float amount) { OnHealth(amount); });
    }
    for (const auto& receiver : root->GetAllInChildren<ReceiveImpact>())
        receiver->onImpact.Add(*this, [this, receiver](const ImpactData& hit) {
            Health.Decrease(hit.mass);
            // The receivers share one health, but each is switched off only by a hit on itself.
            if (Health.Amount.Get() <= 0)
                receiver->GetNode().SetActive(false);
        });
}

ColonyCannon::~ColonyCannon() = default;

void ColonyCannon::Man(const ColonyCannonData& data) {
    const auto weapon = root->Find("RootWeapon"), lookout = root->Find("Crew");
    if (!weapon || !lookout)
        return Console::Error("The cannon {} lacks its \"RootWeapon\" or its \"Crew\".", root->Path());
    cannon = Make<Cannon>(id, weapon, data.cannonData);
    Owned<IViewArea> view;
    if (data.viewCommanderConeData.angleDegree > 0)
        view = Make<ViewConeArea>(data.viewCommanderConeData, lookout);
    else
        view = Make<ViewSphereArea>(data.viewCommanderData, lookout);
    crew = Make<CrewCannon>(data.crewData, cannon, std::move(view));
}

void ColonyCannon::Show(bool preview) {
    render->SetModel(NameKey);
    render->Show(preview);
}

void ColonyCannon::Hide() {
    render->Hide();
}

void ColonyCannon::Activate(Side spared) {
    if (state == State::Die)
        return;
    // A second call while active does not register it twice, but still goes on, so that the crew
    // can be given another side to spare.
    if (std::exchange(state, State::Life) != State::Life)
        ObjectCollect::Registry(*this);
    root->SetActive(true);
    if (!crew)
        return;
    crew->Activate(OpponentsOf(spared), enemyParts);
    cannon->SetupShell();
}

void ColonyCannon::Deactivate() {
    if (state != State::Life)
        return;
    state = State::None;
    ObjectCollect::Unregistry(*this);
    if (crew)
        crew->Deactivate();
}

void ColonyCannon::Fire(Vec3 targetPos) {
    if (cannon)
        cannon->Fire(targetPos);
}

void ColonyCannon::OnHealth(float amount) {
    if (state == State::Die)
        return;
    if (amount > 0)
        return render->Health(Health.Amount01());
    // This has to come before the state becomes `Die`: `Deactivate` returns at once unless the
    // state is `Life`, and the gun would stay registered with its crew at work.
    Deactivate();
    state = State::Die;
    render->Dead([this] {
        onDie.Raise();
        Hide();
    });
}

} // namespace Tessaron
