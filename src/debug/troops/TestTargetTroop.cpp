/*
 * Claims the node's parts, enters itself in the registry and logs the mass of each impact on its
 * receiver.
 */
#include "debug/troops/TestTargetTroop.h"

#include "foundation/impact/ReceiveImpact.h"
#include "foundation/registry/ObjectCollect.h"
#include "platform/Console.h"

COMPONENT(TestTargetTroop, side)

void TestTargetTroop::Start() {
    parts = ClaimParts(GetNode(), *this);
    ObjectCollect::Registry(*this);
    // A node without a receiver still stands as a target, but logs nothing.
    if (const auto receiver = GetNode().GetInChildren<ReceiveImpact>())
        receiver->onImpact.Add(*this,
                               [](const ImpactData& hit) { Console::Info("Impact mass {}", hit.mass); });
}
