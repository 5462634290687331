#pragma once

#include "engine/scene/Node.h"

/// Points at the map's tab, where a player with locked tabs has been on another page for a while, and nothing
/// there tells him how it goes on.
class WayToTheMap : public Component {
public:
    Required<Node> hand;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override { Run(Watch()); }

private:
    Routine Watch();
};
