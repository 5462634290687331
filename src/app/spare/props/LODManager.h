#pragma once

#include "engine/render/drawables/MeshRenderer.h"

/// What names such as "Oak_LOD1" say about levels of detail.
namespace LODManager {

/// Whether the piece after the last "_" begins with "LOD" or "CLO".
bool IsMeshLOD(std::string_view name);
inline bool IsMeshLOD0(std::string_view name) {
    return name.ends_with("_LOD0");
}
inline bool IsMeshLOD1(std::string_view name) {
    return name.ends_with("_LOD1");
}
inline bool IsMeshLOD2(std::string_view name) {
    return name.ends_with("_LOD2");
}
inline bool IsMeshLOD3(std::string_view name) {
    return name.ends_with("_LOD3");
}
/// The mesh of the first child that is named as a level of detail.
Ref<MeshRenderer> GetMeshLOD0(const Node& object);
/// Without its last piece, wherever that stands in it.
std::string GetNameObject(std::string_view name);

} // namespace LODManager
