#pragma once

#include "progression/upgrades/PartDock.h"

/// The dock of the troop page.
class PartTroopRender : public PartDock {
public:
    using PartDock::PartDock;

    /// Shows the parts that this kind is upgraded with, and no others.
    void VisiblePart(std::string_view kindTroop);
};
