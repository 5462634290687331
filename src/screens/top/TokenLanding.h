#pragma once

#include "engine/scene/Node.h"
#include "engine/sound/SoundLibrary.h"

/// Makes the icon of a counter jump and sound for every token that lands on it.
class TokenLanding : public Component {
public:
    SoundName sound;

    void Fields(FieldVisitor& v) override;
    void Greet();
};
