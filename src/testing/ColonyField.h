#pragma once

#include "battle/sides/SideTables.h"
#include "battle/sides/buildings/BuildingsManager.h"
#include "engine/scene/Node.h"
#include "testing/HeadlessGame.h"

/// The field of a troop battle without the battle: camera, canvases, ground, zones, places, and the bare
/// template of the player's colony.
class ColonyField : public HeadlessGame {
public:
    static constexpr float lanes[] = {-2.25f, -0.75f, 0.75f, 2.25f};

    Ref<Node> colony;

    ColonyField() {
        Spawn("start/Stage");
        Build(R"json({ "name": "Field", "children": [
            { "name": "Camera", "position": [0, 18.51, -23.31], "rotation": [40, 0, 0], "Camera": {} },
            { "name": "Ground", "layer": "Props", "BoxCollider": { "center": [0, -0.5, 0], "size": [9, 1, 14.3] } },
            { "name": "SpawnZonePlayer1(Special)", "layer": "Ignore", "position": [0, 0.2, -3.5], "BoxCollider": {} },
            { "name": "SpawnZonePlayer2(Special)", "layer": "Ignore", "position": [0, 0.2, 3.5],
              "rotation": [0, 180, 0], "BoxCollider": {} } ] })json");
        for (int lane = 0; lane < 4; ++lane) {
            const auto place = Spawn("sides/SpawnPlace");
            place->name = "Place" + std::to_string(lane + 1) + "Player1(Special)";
            place->SetPosition({lanes[lane], 0.2f, -3});
        }
        colony = Spawn("sides/Colony");
    }

    /// That many houses of the player, from the place 20 on.
    Owned<BuildingsManager> Houses(int count) const {
        auto data = SideTables::Buildings();
        data.side = Side::First;
        std::vector<BuildingPlace> places;
        for (int i = 0; i < count; ++i)
            places.push_back({20 + i, "building1"});
        return Make<BuildingsManager>(colony->Find("Buildings"), data, places, true);
    }
};
