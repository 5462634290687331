#pragma once

#include "engine/core/Math.h"
#include "engine/core/Ref.h"

#include <unordered_map>
#include <vector>

class Node;

/// Sorts those objects that are an `ITransform` into squares of the ground. Their nodes report when they have
/// moved, so a search sees every move of the same frame and pays only for those and for what stands nearby.
class PlaceGrid : public Tracked {
public:
    void Add(Tracked& object);
    /// The earliest entry of that object.
    void Remove(const Tracked& object);
    void Clear();

    /// The objects that stand in the box, in the order they were added.
    std::vector<Ref<Tracked>> Within(const Bounds& box);

private:
    class Notice;

    struct Spot {
        int order = 0;
        Ref<Tracked> object;
        Ref<Notice> notice;
        Vec3 position{0};
        std::vector<Spot*>* square = nullptr;
        bool doubtful = false;
    };

    void Doubt(int order);
    void CatchUp();
    void Place(Spot& spot);
    void Lift(Spot& spot);
    void Drop(Spot& spot);
    template <class Visit> void EachSquare(const Bounds& box, Visit visit) const;

    std::unordered_map<int, Spot> spots;
    std::unordered_map<uint64_t, std::vector<Spot*>> squares;
    std::vector<int> doubtful;
    int lastOrder = 0;
};
