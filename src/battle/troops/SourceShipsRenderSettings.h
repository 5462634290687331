#pragma once

#include "battle/tokens/PeopleResourceSettings.h"

/// On a spawn zone: the people that its factory may let burst out.
class SourceShipsRenderSettings : public Component {
public:
    Ref<PeopleResourceSettings> peopleResourceSettings;

    void Fields(FieldVisitor& v) override;
};

/// The same under the name of the troop game; no factory looks for it.
class SourceTroopsRenderSettings : public Component {
public:
    Ref<PeopleResourceSettings> peopleResourceSettings;

    void Fields(FieldVisitor& v) override;
};
