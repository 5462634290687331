#pragma once

#include "lobby/hexmap/HexMapManager.h"

namespace Orvik::Hexmap {

/// Puts up the levels, saves and loads them, and hides the change from one to the next behind clouds.
/// It keeps what outlives a level: the camera, the clouds and their banners.
class HexMapLoader : public Component {
public:
    /// Ends the names of today's levels. Those without it are the first two as they once were.
    static constexpr auto newestLevels = "_v2";

    std::string hexMapBaseName = "hexmap_";
    float cloudMoveSpeed = 2; ///< The clouds take 1 / speed seconds each way.
    Ref<Node> cloudObject;
    Vec3 offsetCloud{0, 5, 0};
    Ref<Camera> camera;

    /// The level is a child of the loader's node.
    Ref<Node> currentHexMapInstance;
    Ref<HexMapManager> mapManager;
    std::string PlayerID;

    void Fields(FieldVisitor& v) override;
    void Start() override;

    /// Replaces the level by a new one that waits for `InitializeMap`: (3, "_v2") is "hexmap_3_v2". Where
    /// there is no such template, the answer is false and there is no level.
    bool LoadHexMapTemplate(int levelNumber, const std::string& v = newestLevels);
    void UnloadCurrentMap();
    /// The campaign goes on for as long as there is a next number.
    static int LastLevel();

    void SaveMap(const std::shared_ptr<HexMapState>& mapState, const std::string& level,
                 const std::string& id, const std::string& version) const;
    /// Null without a save that can be used. Put the level up first: a save with more cells is of no use.
    std::shared_ptr<HexMapState> LoadMap(const std::string& level, const std::string& id,
                                         const std::string& version) const;
    /// Only the cloud copy.
    void DeleteMapSave(const std::string& level, const std::string& id, const std::string& version) const;

    /// Starts the change, unless one is running. Behind the clouds it calls `onSetupNewLevel`, and at its end
    /// `onChangeLevelFinished` with what that answered.
    void ChangeLevel(int nextLevel, std::function<bool()> onSetupNewLevel,
                     std::function<void(bool)> onChangeLevelFinished);
    /// From `ChangeLevel` until `onChangeLevelFinished` has returned.
    bool LoadingNewMap() const { return change && change->Running(); }

private:
    Routine Change(int nextLevel, std::function<bool()> setUp, std::function<void(bool)> finished);
    /// The land follows its town: cell after cell turns blue, the nearest first.
    Routine ShowConquest();
    Routine MoveClouds(Vec3 from, Vec3 to);

    Task change;
};

} // namespace Orvik::Hexmap
