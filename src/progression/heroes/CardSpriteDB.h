#pragma once

#include "engine/paint/Sprites.h"
#include "engine/scene/Component.h"

/// The picture of every card, by the card's id. The first one that wakes serves the whole run.
class CardSpriteDB : public Component {
public:
    struct CardSprite {
        std::string id;
        SpriteName sprite;
        FIELDS(id, sprite)
    };

    std::vector<CardSprite> entries;

    static Ref<CardSpriteDB> Instance();
    /// Empty for an empty id; for an unknown one too, with a warning.
    static SpriteName GetSprite(std::string_view id);
    /// Takes the portraits among the pictures now, while loading, so that no card has to wait for its own.
    static void PreparePictures();

    void Fields(FieldVisitor& v) override;
    void Awake() override;
};
