#pragma once

#include "battle/troops/ITroop.h"

class SlotUnitRender;
class SourceTroops;
class TroopsBuilderRender;

/// While a card is dragged, shows over every enemy how strong he is against it, and on every spawn place how
/// strong it is against the first enemy of that lane.
class PowerPreview : public Tracked {
public:
    PowerPreview(Ref<SourceTroops> source, Ref<TroopsBuilderRender> bar)
        : source(std::move(source)), bar(std::move(bar)) {}

    void Follow(SlotUnitRender& card);

private:
    void Begin(const std::string& kind);
    void Refresh(const std::string& kind);
    void End();
    void ShowLabels(bool shown);

    Ref<SourceTroops> source;
    Ref<TroopsBuilderRender> bar;
};
