#pragma once

#include "battle/UnitContracts.h"
#include "engine/scene/Component.h"

namespace Tessaron {

/// Owns a shore that has no island behind it, so that ships strike at it.
class BareShore final : public Component, public ISide {
public:
    Side side = Side::None;

    void Fields(FieldVisitor& v) override;
    void Awake() override { ClaimParts(GetNode(), *this); }
    Side GetSide() const override { return side; }
};

} // namespace Tessaron
