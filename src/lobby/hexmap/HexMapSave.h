#pragma once

#include "lobby/hexmap/HexMapState.h"

namespace Orvik::Hexmap {

/// The save of one level of one user: a file in the player's folder, and a copy in the cloud.
class HexMapSave {
public:
    HexMapSave(std::string level, std::string id, std::string version)
        : level(std::move(level)), id(std::move(id)), version(std::move(version)) {}

    void Write(const HexMapState& state) const;
    /// The file, or else a cloud copy that answers at once; null without either. A file that cannot be read
    /// or has more than `mostCells` is kept aside.
    std::shared_ptr<HexMapState> Read(size_t mostCells) const;
    void DeleteCloudCopy() const;

private:
    std::string FileName() const;
    std::string CloudName() const;
    std::shared_ptr<HexMapState> ReadFile(size_t mostCells) const;
    std::shared_ptr<HexMapState> ReadCloudCopy(size_t mostCells) const;

    std::string level, id, version;
};

} // namespace Orvik::Hexmap
