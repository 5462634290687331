/*
 * Looks up card pictures in the table of one component, which outlives scene changes and which
 * later copies give way to.
 */
#include "progression/heroes/CardSpriteDB.h"

#include "engine/scene/Scene.h"
#include "platform/Console.h"

COMPONENT(CardSpriteDB, entries)

namespace {
// A type of its own gives this reference its own global place.
struct CurrentCardSprites : Ref<CardSpriteDB> {};
} // namespace

Ref<CardSpriteDB> CardSpriteDB::Instance() {
    return The<CurrentCardSprites>();
}

void CardSpriteDB::Awake() {
    if (Instance())
        return GetNode().Destroy();
    The<CurrentCardSprites>() = {*this};
    // Detached first, since a child would go down with its parent.
    GetNode().SetParent({});
    The<Scene>().KeepAlive(GetNode());
}

SpriteName CardSpriteDB::GetSprite(std::string_view id) {
    if (id.empty())
        return {};
    // An entry without a picture is passed over, so a later one with the same id can still answer.
    if (const auto table = Instance())
        for (const auto& entry : table->entries)
            if (entry.id == id && !entry.sprite.empty())
                return entry.sprite;
    Console::Warning("CardSpriteDB: Sprite not found for id '{}'", id);
    return {};
}

void CardSpriteDB::PreparePictures() {
    if (const auto table = Instance())
        for (const auto& entry : table->entries)
            The<Sprites>().Prepare(entry.sprite);
}
