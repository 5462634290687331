#pragma once

#include "debug/troops/TestTargetTroop.h"

namespace Tessaron {

/// A dummy for guns, rams and flames. It logs every hit and never sinks.
class TestTargetCannon final : public TestTargetTroop {};

} // namespace Tessaron
