/*
 * Unpacks each cell of a level and, by the kind of data that comes out, has one of the `PutUp`
 * overloads create a marked node for it. Data whose type does not fit its kind is passed over
 * silently.
 */
#include "naval/combat/level/LevelLayout.h"

#include "battle/mode/colony/ColonyPlaceComponent.h"
#include "naval/combat/level/ContentData.h"
#include "naval/combat/packing/Packer.h"

namespace Tessaron {

COMPONENT(LevelSettings, sizeCell, startWorldGrid)
COMPONENT(PlaceComponent, side, rank, baseSide, typePlace)

namespace {

template <class Mark> Ref<Mark> PutUpPlace(std::string name, Vec3 position, const Ref<Node>& parent) {
    const auto node = Node::Create(std::move(name), parent);
    node->SetPosition(position);
    return node->Add<Mark>();
}

// `std::visit` needs an overload for every kind of content; the plain kind gets no place.
void PutUp(const ContentData&, Vec3, const Ref<Node>&) {}

void PutUp(const ColonyPlaceData& data, Vec3 position, const Ref<Node>& parent) {
    if (data.type != ContentData::colony && data.type != ContentData::baseColony)
        return;
    const auto place = PutUpPlace<ColonyPlaceComponent>("ColonyPlace", position, parent);
    // An empty `type` equals neither name and has returned above, so there is a value to read
    // here.
    place->kind = *data.type;
    place->baseType = data.baseType;
    place->side = data.side;
    place->level = data.level;
}

void PutUp(const LevelPlaceData& data, Vec3 position, const Ref<Node>& parent) {
    if (data.type != ContentData::tower && data.type != ContentData::mine)
        return;
    const auto place = PutUpPlace<PlaceComponent>(*data.type + "Place", position, parent);
    place->typePlace = *data.type;
    place->baseSide = data.baseType;
    place->side = data.side;
    place->rank = data.rank;
}

} // namespace

void Util::LoadRigLevel(const LevelData& levelData, Vec3 start, float sizeCell, const Ref<Node>& parent) {
    for (const CellData& cell : levelData.cells) {
        // Cell 0, 0 lies one whole cell in from `start` on both axes. The height is 0, whatever
        // `start.y` says.
        const Vec3 position{start.x + (cell.x + 1.f) * sizeCell, 0, start.z - (cell.z + 1.f) * sizeCell};
        std::visit([&](const auto& data) { PutUp(data, position, parent); },
                   Packer::UnpackString<CellContent>(cell.content));
    }
}

} // namespace Tessaron
