/*
 * Places the boards over battles so that they do not cover each other. `Spread` puts each where it
 * would lie alone, goes through them from the bottom of the screen up, pushes neighbours apart
 * sideways and then piles up what still overlaps.
 */
#include "lobby/hexmap/views/BattleBoards.h"

#include "engine/core/Find.h"

namespace Orvik::Hexmap {

namespace {

using Boards = std::vector<BattleBoard*>;

bool IsBetweenOthers(const BattleBoard& board, const std::vector<BattleBoard>& boards, Vec2 size) {
    const auto hasNeighbour = [&](float side) {
        return std::ranges::any_of(boards, [&](const BattleBoard& other) {
            return (other.alone.x - board.alone.x) * side > 0 && Overlap(board.alone, other.alone, size);
        });
    };
    return hasNeighbour(-1) && hasNeighbour(1);
}

void MoveApart(const Boards& boards, Vec2 size) {
    for (auto* board : boards)
        for (const auto* other : boards) {
            if (other == board || !Overlap(board->alone, other->alone, size))
                continue;
            // With a width of 100 and points at x = 200 and 260, the middle is 230, and the boards
            // go to 180 and 280. One that is further out already stays there.
            const float middle = (board->point.x + other->point.x) / 2;
            board->place.x = board->alone.x < other->alone.x ? std::min(board->place.x, middle - size.x / 2)
                                                             : std::max(board->place.x, middle + size.x / 2);
        }
}

/// Those that come first keep their places.
void PileUp(const Boards& boards, Vec2 size) {
    for (Boards placed; auto* board : boards) {
        const auto covers = [&](const auto* other) { return Overlap(board->place, other->place, size); };
        while (const auto* lower = FindIf(placed, covers))
            board->place.y = (*lower)->place.y - size.y;
        placed.push_back(board);
    }
}

} // namespace

bool Overlap(Vec2 a, Vec2 b, Vec2 size) {
    constexpr float rounding = 0.1f;
    // Boards that just touch must not count as overlapping, or rounding errors would make `PileUp`
    // lift them for nothing.
    return std::abs(a.x - b.x) < size.x - rounding && std::abs(a.y - b.y) < size.y - rounding;
}

void Spread(std::vector<BattleBoard>& boards, Vec2 size) {
    Boards all;
    for (auto& board : boards) {
        board.place = board.alone;
        all.push_back(&board);
    }
    std::ranges::stable_sort(all, std::greater(), [](const auto* board) { return board->alone.y; });
    // Boards between two others come last: `MoveApart` leaves them out, as they would be pushed
    // both ways, and `PileUp` then lifts them above those already placed.
    const auto between = std::ranges::stable_partition(
        all, [&](const auto* board) { return !IsBetweenOthers(*board, boards, size); });
    MoveApart({all.begin(), between.begin()}, size);
    PileUp(all, size);
}

} // namespace Orvik::Hexmap
