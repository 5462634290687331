/*
 * Registers the same circles with two producers, one that makes people at a press and one whose
 * generator is started for a side, beside a collector for the bench's own side. The overlay steers
 * the producers, and a listener on their data reports to the console what is taken. Start records
 * the circles and the time, on which later presses draw.
 */
#include "battle/sides/people/ColonySourcePeople.h"
#include "battle/tokens/PeopleHoower.h"
#include "engine/core/Random.h"
#include "engine/overlay/DebugPanel.h"
#include "foundation/log/Log.h"
#include "naval/island/BazaData.h"
#include "platform/Console.h"
#include "platform/time/Clock.h"

namespace Tessaron {

/// Lets people appear around a few circles, by hand and from a colony's generator, and collects them.
class TestPeopleResource : public DebugPanel {
public:
    Side side = Side::First;
    /// Both carry `SourcePeopleRenderSettings`, and the circles lie below `sourcePeople`.
    Required<Node> rootBaza, sourcePeople;
    SourcePeopleData sourceData = IslandTables::Standard().sourcePeopleData;
    PeopleHoowerData hoowerdata;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        constexpr int extraPeople = 1;
        The<Log>().Verbose = true;
        time = The<Clock>().RealTime();
        // Attached before sourceData is handed to the two producers below.
        sourceData.peopleData.onTakeAmountResource.Add(*this, [](float amount, Side taker) {
            Console::Info("Take {} Side {}", amount, EnumName(taker));
        });
        source = Make<SourcePeople>(sourcePeople, sourceData);
        colonySource = Make<ColonySourcePeople>(rootBaza, sourceData);
        for (const auto& circle : sourcePeople->GetAllInChildren<SpawnAreaCircleSettings>()) {
            Node& place = circle->GetNode();
            // The node's id is the key in both producers, so an entry of `circles` is enough to
            // remove a source later.
            circles.push_back(place.Id());
            source->AddSource(place.Id(), place, extraPeople);
            colonySource->AddSource(place.Id(), place, extraPeople);
        }
        // The side of the bench wins over one set in hoowerdata.
        hoowerdata.side = side;
        hoower = Make<PeopleHoower>(hoowerdata);
        hoower->Activate();
    }
    void OnOverlay(Overlay& overlay) override {
        if (overlay.Button("Spawn Now"))
            source->Spawn(side);
        // Two buttons share one label; the test presses the second as "Spawn for Time#2".
        for (int twin = 0; twin < 2; ++twin)
            if (overlay.Button("Spawn for Time"))
                SpawnForTime();
        if (overlay.Button("Start spawn baza Side1"))
            colonySource->StartSpawnGenerator(Side::First);
        if (overlay.Button("Start spawn baza Side2"))
            colonySource->StartSpawnGenerator(Side::Second);
        if (overlay.Button("Take"))
            TakeFirst();
        if (overlay.Button("Remove one source"))
            RemoveOneSource();
    }

private:
    /// Produces for the time since the last such press.
    void SpawnForTime() {
        const float now = The<Clock>().RealTime();
        // The exchange returns the old time and stores the new one, so the intervals join without
        // a gap: after a start at 10, presses at 13 and 15 produce for 3 and then 2 seconds.
        source->Spawn(side, now - std::exchange(time, now));
    }

    void TakeFirst() const {
        const auto& items = source->ResourcePeaople();
        // An entry may be null, hence the check before its state is read. People in a state other
        // than Life are passed over.
        const auto waiting = std::ranges::find_if(
            items, [](const auto& item) { return item && item->CurrentState.Get() == People::State::Life; });
        if (waiting != items.end())
            (*waiting)->Take();
    }

    /// The last of several circles always stays.
    void RemoveOneSource() const {
        // Without circles the range would end at -1, and at() would have nothing to return.
        if (circles.empty())
            return;
        const int number = The<Random>().Range(0, static_cast<int>(circles.size()) - 1);
        // Only the colony's producer loses the circle; `source` keeps it.
        colonySource->RemoveSource(circles.at(number));
        Console::Info("Source {} is removed", number);
    }

    Owned<SourcePeople> source;
    Owned<ColonySourcePeople> colonySource;
    Owned<PeopleHoower> hoower;
    std::vector<int> circles;
    float time = 0;
};
COMPONENT(TestPeopleResource, side, rootBaza, sourcePeople, sourceData, hoowerdata)

} // namespace Tessaron
