/*
 * Runs a fight between two armies, lane by lane. `Enlist` fills the queues, `Reinforce` moves
 * squads from them to the field, and `IsOver`, `Winner` and `StandingOf` judge by the squads that
 * are alive there. A caller has to repeat `Reinforce` while the fight goes on, since nothing here
 * brings up the next squad by itself. Fallen squads stay in `afield` and are skipped by `IsLiving`
 * at each count.
 */
#include "debug/troops/Skirmish.h"

#include "battle/troops/warriors/MasterWarriors.h"
#include "engine/physics/Physics.h"

namespace {

constexpr float zoneHeight = 0.2f;
constexpr Vec3 roomToAppear{0.5f, 1, 0.9f};

Ref<Node> CreateZone(Side side) {
    const auto zone = Node::Create("SpawnZone");
    zone->SetPosition(Math::up * zoneHeight);
    zone->SetRotation(Math::LookRotation(MarchDirection(side)));
    return zone;
}

bool IsLiving(const Ref<Troop>& troop) {
    return troop && !troop->IsDie();
}

} // namespace

bool Skirmish::Column::Stands() const {
    return std::ranges::any_of(afield, IsLiving);
}

Skirmish::Army::Army(Side side, size_t lanes, const SourceTroopsData& data)
    : side(side), zone(CreateZone(side)), factory(zone, data), columns(lanes) {}

// `field` is declared before the armies and so is ready when they ask it for the number of lanes;
// `given` has been moved from by then.
Skirmish::Skirmish(Field given, const SourceTroopsData& data)
    : field(std::move(given)), first(Side::First, field.lanes.size(), data),
      second(Side::Second, field.lanes.size(), data) {}

void Skirmish::Enlist(Side side, size_t lane, std::string kind) {
    (side == Side::First ? first : second).columns.at(lane).waiting.push_back(std::move(kind));
}

void Skirmish::Reinforce() {
    // `begun` turns true here and yields its old value: the first call goes through all rows,
    // later ones through the last alone, which needs at least one row.
    const auto rows = std::span(field.rows).last(std::exchange(begun, true) ? 1 : field.rows.size());
    for (const float row : rows)
        for (size_t lane = 0; lane < field.lanes.size(); ++lane)
            for (auto* army : {&first, &second})
                SendNext(*army, lane, row);
}

void Skirmish::SendNext(Army& army, size_t lane, float row) {
    auto& [waiting, afield] = army.columns[lane];
    const Vec3 place = Math::right * field.lanes[lane] - MarchDirection(army.side) * row;
    if (waiting.empty() || !The<Physics>().Overlap({place, roomToAppear}).empty())
        return;
    afield.push_back(army.factory.Spawn(place, waiting.front(), army.side));
    waiting.pop_front();
}

// Waiting squads do not count, so before the first `Reinforce` the fight is over already.
bool Skirmish::IsOver() const {
    for (size_t lane = 0; lane < field.lanes.size(); ++lane)
        if (first.columns[lane].Stands() && second.columns[lane].Stands())
            return false;
    return true;
}

Side Skirmish::Winner() const {
    const auto blue = StandingOf(Side::First), red = StandingOf(Side::Second);
    // Pairs compare by their first members, then by the second: 2 lanes with 50 health beat 1 lane
    // with 300.
    const auto order = std::pair(blue.lanes, blue.health) <=> std::pair(red.lanes, red.health);
    return order > 0 ? Side::First : order < 0 ? Side::Second : Side::None;
}

Skirmish::Standing Skirmish::StandingOf(Side side) const {
    Standing left;
    for (const auto& column : (side == Side::First ? first : second).columns) {
        left.lanes += column.Stands();
        for (const auto& troop : column.afield) {
            if (!IsLiving(troop))
                continue;
            ++left.squads;
            left.figures += troop->Warriors()->CountAlive();
            left.health += troop->HealthAmount();
        }
    }
    return left;
}

std::vector<Ref<Troop>> Skirmish::Squads() const {
    std::vector<Ref<Troop>> living;
    for (const auto* army : {&first, &second})
        for (const auto& column : army->columns)
            std::ranges::copy_if(column.afield, std::back_inserter(living), IsLiving);
    return living;
}
