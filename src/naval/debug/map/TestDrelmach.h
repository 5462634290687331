#pragma once

#include "foundation/fsm/StateBaseController.h"
#include "naval/combat/map/DrelmachDataStream.h"

namespace Tessaron {

/// Loads one battle record through the data stream, and puts its own players into it.
class TestDrelmach : public OfflineLevel {
public:
    bool offlineMode = false;
    DrelmachData::DrelmachSessionData sessionData;

    Event<const DrelmachData::DrelmachSessionData&> onLoaded;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(Load()); }
    void Update() override;

private:
    Routine Load();

    Owned<StateBaseController> controller;
};

} // namespace Tessaron
