/*
 * Turns production over time into items of people on the field. The timed `Spawn` saves up until
 * one item is paid for, then `SpawnItem` picks a circle and activates an item, from the pool or
 * newly made as `poolingPeople` says. Pooled items report their changes of state, and the count
 * drawn from these holds back both forms of `Spawn`. The extra people of a source are kept apart
 * from its circles, and the id links the two.
 */
#include "battle/sides/people/SourcePeople.h"

#include "battle/sides/people/views/PeopleResourceRender.h"
#include "battle/tokens/SubPeopleResourcePool.h"
#include "foundation/registry/ObjectCollect.h"
#include "foundation/scene/HierarchyHelpers.h"

COMPONENT(SourcePeopleRenderSettings, peopleModelSide1, peopleModelSide2)

namespace {

constexpr int mostPooledItems = 30;

} // namespace

// Members are set in the order of the header, so `data` is filled before `spawnArea` reads its
// circle from it. Nothing may read `given` after that move.
SourcePeople::SourcePeople(const Ref<Node>& model, SourcePeopleData given)
    : SpeedMoneyUp(given.countResourceSpawnPerSecond), data(std::move(given)),
      renderSettings(model->Get<SourcePeopleRenderSettings>()), spawnArea(data.spawnAreaCircle),
      poolRoot(Node::Create("RootPoolObject")), pool([this] { return MakePooledItem(); }, mostPooledItems) {}

// The registry keeps the tokens, and would hand them to the next battle.
SourcePeople::~SourcePeople() {
    if (TheIfAny<ObjectCollect>())
        DestroyTokens();
}

void SourcePeople::AddSource(int id, const Ref<Node>& transform, int extAmount) {
    // `emplace` leaves an entry that exists as it is, and the throw comes before `spawnArea` is
    // touched, so a repeated id changes nothing.
    if (!extendPeople.emplace(id, extAmount).second)
        throw std::invalid_argument("the source of people " + std::to_string(id) + " is there already");
    spawnArea.Add(id, transform);
}

void SourcePeople::RemoveSource(int id) {
    spawnArea.Remove(id);
    extendPeople.erase(id);
}

void SourcePeople::ClearSource() {
    spawnArea.Clear();
    extendPeople.clear();
}

void SourcePeople::SetSpawnArea(const Ref<Node>& transform) {
    spawnArea.RefreshAreas(data.spawnAreaCircle, HierarchyHelpers::GetObjects(transform, false));
}

int SourcePeople::Limit() const {
    const int sources = CountSource();
    // With a configured limit of 10, three sources give 9, one or two give 8, and none or more
    // than three give the full 10.
    return data.limitCurrentObjectSpawn - (sources == 3 ? 1 : sources == 2 || sources == 1 ? 2 : 0);
}

// While too many items wait, this returns before adding anything, so no production is saved up for
// later. At a speed of 2 and steps of half a second, each call adds 1, and an item of 10 people
// appears on the tenth.
bool SourcePeople::Spawn(Side forSide, float timeDelta) {
    if (countPeopleViewPlayer > Limit())
        return false;
    side = forSide;
    peopleUp += SpeedMoneyUp.Get() * timeDelta;
    if (peopleUp < data.peopleData.amount)
        return false;
    SpawnItem();
    peopleUp = 0;
    return true;
}

// Goes by the configured limit without the deduction for few sources, and leaves the saved
// production untouched.
void SourcePeople::Spawn(Side forSide) {
    if (countPeopleViewPlayer > data.limitCurrentObjectSpawn)
        return;
    // Must be set before `SpawnItem`, because a newly made item takes its model and side from it.
    side = forSide;
    SpawnItem();
}

void SourcePeople::SpawnItem() {
    const auto circle = data.poolingPeople ? spawnArea.GetRandomArea(true) : spawnArea.GetRandomArea();
    if (!circle)
        return;
    if (!data.poolingPeople) {
        // `unpooled` owns these items until they are destroyed. They get no extra people.
        unpooled.emplace_back(MakeItem())->Activate(circle->GetPoint(), 0);
    } else if (const auto item = pool.GetObject()) {
        const auto extra = extendPeople.find(circle->ID);
        item->Activate(circle->GetPoint(),
                       extra == extendPeople.end() ? 0 : static_cast<float>(extra->second));
    }
}

Owned<People> SourcePeople::MakeItem() {
    auto render = Make<PeopleResourceRender>(side == Side::Second ? renderSettings->peopleModelSide2
                                                                  : renderSettings->peopleModelSide1,
                                             data.peopleData.amount);
    render->SetParent(poolRoot);
    auto item = Make<People>(std::move(render), data.peopleData, side);
    items.push_back(item);
    // `items` lists pooled and unpooled items alike without owning them, so each has to be struck
    // off when it goes. The captured pointer serves only for comparison.
    item->onDestroy.Add(*this, [this, gone = item.get()] {
        std::erase(items, gone);
        std::erase_if(unpooled, [gone](const Owned<People>& other) { return other.get() == gone; });
    });
    return item;
}

Owned<People> SourcePeople::MakePooledItem() {
    auto item = MakeItem();
    item->CurrentState.Subscribe(*this, [this](People::State state) {
        // Entering `Life` adds one, and each state other than `Spawn` and `Life` takes one off.
        // The count stays right only if one such state follows each `Life`.
        if (state != People::State::Spawn)
            countPeopleViewPlayer += state == People::State::Life ? 1 : -1;
    });
    return item;
}

void SourcePeople::DestroyTokens() const {
    if (const auto tokens = SubPeopleResourcePool::Find(side))
        ObjectCollect::Unregistry(*tokens);
}

void SourcePeople::SendHome() {
    // Tokens are looked up by the side of the latest `Spawn`, and where no pool is found nothing
    // happens.
    DestroyTokens();
    for (const auto& item : items)
        item->SendHome();
}
