#pragma once

#include "battle/sides/cards/TroopBuiderData.h"
#include "battle/sides/cards/UnitsBuilder.h"
#include "battle/troops/ITroop.h"

class PowerPreview;
class SourceTroops;
class TroopsBuilderRender;

/// A side's hand of troop cards, with the factory that makes their troops.
class TroopsBuider final : public UnitsBuilder {
public:
    /// Takes over the model of the bar.
    TroopsBuider(Ref<Node> model, const TroopBuiderData& data, Ref<PeopleCounter> counter, Side side,
                 bool collectStats);

    /// The size of the ground that a new troop stands on.
    static Vec3 WalkAreaTroop(std::string_view /*kind*/ = {}) { return Vec3(0.7f); }

    /// Its card stays hidden until the next `Show`.
    void AddTroop(const std::string& kind, int cost);
    std::vector<std::string> AllAvailableTroops() const;

    std::vector<Ref<ITroop>> Troops() const;
    SourceTroops& Source() const { return *sourceTroops; }
    /// Null but for `First`.
    Ref<TroopsBuilderRender> Render() const;

private:
    Ref<IUnit> Spawn(const TroopSpawnPlace& order, Side side) override;
    std::vector<Ref<IUnit>> Units() const override;

    Owned<SourceTroops> sourceTroops;
    Owned<PowerPreview> preview;
};
