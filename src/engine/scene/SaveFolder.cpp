/*
 * Reads a scene's JSON without building nodes and answers its own folder inside the player's, or
 * else the player's folder itself.
 */
#include "engine/scene/SaveFolder.h"

#include "engine/data/DataFolder.h"
#include "platform/storage/Files.h"

COMPONENT(SaveFolder, name)

std::string SaveFolder::Of(const std::string& sceneName, const std::string& playersFolder) {
    const Json scene = The<DataFolder>().ReadJson("scenes/" + sceneName + ".json");
    const Json* own = scene.Find("SaveFolder");
    return own ? playersFolder + "/" + Files::EscapeName((*own)["name"].AsText()) : playersFolder;
}
