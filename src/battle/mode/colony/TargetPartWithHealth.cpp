/*
 * Gives a castle its health, id and parts, and takes the mass of each hit from that health.
 */
#include "battle/mode/colony/TargetPartWithHealth.h"

#include "foundation/impact/ReceiveImpact.h"
#include "foundation/info/GameInfo.h"
#include "foundation/registry/ObjectCollect.h"

COMPONENT(TargetPartWithHealth, side, healthData)

void TargetPartWithHealth::SetUp() {
    // Health doubles as the mark of a finished set-up. A second pass would restore lost health and
    // subscribe to hits again.
    if (Health)
        return;
    Health = Make<::Health>(healthData);
    id = GameInfo::GetUniqueID();
    parts = ClaimParts(GetNode(), *this);
    ObjectCollect::Registry(*this);
    GetNode().GetInChildren<ReceiveImpact>()->onImpact.Add(
        *this, [this](const ImpactData& hit) { Health->Decrease(hit.mass); });
}
