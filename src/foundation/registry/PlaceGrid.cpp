/*
 * Sorts objects by x and z into squares of side 4, so that a search looks only where its box
 * reaches. Adding an object or moving its node merely puts its order on the doubtful list; Within
 * settles that list through CatchUp and Place before it gathers anything. Squares hold plain
 * pointers to spots, which stay good because an unordered_map never moves its elements, and Lift
 * takes a pointer out before its spot is erased.
 */
#include "foundation/registry/PlaceGrid.h"

#include "engine/scene/Node.h"
#include "foundation/entity/Contracts.h"

namespace {

constexpr float squareSize = 4;

// Rounding down keeps the squares around zero equal in size: x = 5 falls in 1, x = -1 in -1.
glm::ivec2 SquareOf(Vec3 point) {
    // Clamped, so that a box without end still has a size that can be counted.
    static constexpr int farthest = 1 << 20;
    const auto along = [](float x) {
        return std::clamp(Math::FloorToInt(x / squareSize), -farthest, farthest);
    };
    return {along(point.x), along(point.z)};
}

// The cast to 32 bits keeps a negative y out of the upper half: {1, -1} gives 0x00000001FFFFFFFF.
uint64_t KeyOf(glm::ivec2 square) {
    return uint64_t{static_cast<uint32_t>(square.x)} << 32 | static_cast<uint32_t>(square.y);
}

} // namespace

/// Sits on an object's node and tells the grid when that has moved or goes.
class PlaceGrid::Notice : public Component {
public:
    Ref<PlaceGrid> grid;
    int order = 0;

    void OnMoved() override {
        if (grid)
            grid->Doubt(order);
    }
    void OnDestroy() override { OnMoved(); }
};

void PlaceGrid::Add(Tracked& object) {
    ++lastOrder;
    spots[lastOrder] = {.order = lastOrder, .object = object};
    Doubt(lastOrder);
}

void PlaceGrid::Remove(const Tracked& object) {
    Spot* earliest = nullptr;
    for (auto& [order, spot] : spots)
        if (spot.object == &object && (!earliest || order < earliest->order))
            earliest = &spot;
    if (earliest)
        Drop(*earliest);
}

void PlaceGrid::Clear() {
    while (!spots.empty())
        Drop(spots.begin()->second);
    squares.clear();
    doubtful.clear();
}

template <class Visit> void PlaceGrid::EachSquare(const Bounds& box, Visit visit) const {
    const auto from = SquareOf(box.Min()), to = SquareOf(box.Max());
    // A box from {0, 0} to {9, 9} would cost 100 lookups, so with fewer squares in the map it is
    // cheaper to visit them all. The product needs 64 bits, as each side can reach 2097153.
    if (int64_t{to.x - from.x + 1} * (to.y - from.y + 1) > std::ssize(squares)) {
        for (const auto& [key, square] : squares)
            visit(square);
        return;
    }
    for (int x = from.x; x <= to.x; ++x)
        for (int y = from.y; y <= to.y; ++y)
            if (const auto square = squares.find(KeyOf({x, y})); square != squares.end())
                visit(square->second);
}

std::vector<Ref<Tracked>> PlaceGrid::Within(const Bounds& box) {
    CatchUp();
    std::vector<const Spot*> inside;
    EachSquare(box, [&](const std::vector<Spot*>& square) {
        for (const Spot* spot : square)
            if (box.Contains(spot->position) && spot->object && spot->notice)
                inside.push_back(spot);
    });
    std::ranges::sort(inside, {}, &Spot::order);

    std::vector<Ref<Tracked>> objects;
    objects.reserve(inside.size());
    for (const Spot* spot : inside)
        objects.push_back(spot->object);
    return objects;
}

void PlaceGrid::Doubt(int order) {
    // The flag lets an order onto the list once, however often its node moves between two
    // searches.
    if (const auto spot = spots.find(order);
        spot != spots.end() && !std::exchange(spot->second.doubtful, true))
        doubtful.push_back(order);
}

void PlaceGrid::CatchUp() {
    // The list is taken out first, because Place may doubt an object without a node again; that
    // one then waits for the next search. Orders dropped meanwhile are no longer found and are
    // skipped.
    for (const int order : std::exchange(doubtful, {}))
        if (const auto spot = spots.find(order); spot != spots.end())
            Place(spot->second);
}

void PlaceGrid::Place(Spot& spot) {
    spot.doubtful = false;
    const auto placed = spot.object.As<ITransform>();
    if (!placed)
        return Drop(spot);
    if (!spot.notice) {
        const auto node = placed->Transform();
        if (!node)
            return Doubt(spot.order); // it may get its node later
        spot.notice = node->Add<Notice>();
        spot.notice->grid = this;
        spot.notice->order = spot.order;
    }

    const Vec3 before = std::exchange(spot.position, spot.notice->GetNode().Position());
    // A move from x = 1 to x = 3 stays in square 0, so the new position is all that changes.
    if (spot.square && SquareOf(before) == SquareOf(spot.position))
        return;
    Lift(spot);
    spot.square = &squares[KeyOf(SquareOf(spot.position))];
    spot.square->push_back(&spot);
}

void PlaceGrid::Lift(Spot& spot) {
    if (auto* square = std::exchange(spot.square, nullptr))
        std::erase(*square, &spot);
}

void PlaceGrid::Drop(Spot& spot) {
    Lift(spot);
    const auto notice = spot.notice;
    // The spot goes before its notice is destroyed, so the notice's OnDestroy finds nothing to
    // doubt. The order is copied because the original lies in the element being erased.
    spots.erase(int{spot.order});
    if (notice)
        notice->Destroy();
}
