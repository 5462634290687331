#pragma once

#include "battle/sides/cards/TroopBuiderData.h"
#include "battle/troops/ITroop.h"
#include "engine/scene/OwnNode.h"

class PeopleCounter;
class PowerPreview;
class SourceTroops;
class TroopsBuilderRender;

/// Holds the cards of a side, and turns them into troops that are paid for with people. Only the cards of
/// `First` are shown; for any other side, showing and hiding do nothing.
class TroopsBuider : public Tracked {
public:
    /// With the kind, after the player has dropped a card and its troop was built.
    Event<const std::string&> onBuildRenderCall;

    /// Takes over the model of the bar.
    TroopsBuider(Ref<Node> model, const TroopBuiderData& data, Ref<PeopleCounter> counter, Side side,
                 bool collectStats);

    /// The size of the ground that a new troop stands on.
    static Vec3 WalkAreaTroop(std::string_view /*kind*/ = {}) { return Vec3(0.7f); }

    /// Its card stays hidden until the next `Show`.
    void AddTroop(const std::string& kind, int cost);
    /// Answers whether there was such a card.
    bool Remove(const std::string& kind);
    const PriceUnits* FindCard(std::string_view kind) const;
    std::vector<std::string> AllAvailableTroops() const;

    /// Answers whether the troop was built, for which it needs the card and the whole price.
    bool Build(const TroopSpawnPlace& order, Side side);
    std::vector<Ref<ITroop>> Troops() const;
    /// All its troops stand still until they are released; one that is built meanwhile marches.
    void HoldTroops() const;
    void ReleaseTroops() const;
    SourceTroops& Source() const { return *sourceTroops; }
    /// Null but for `First`.
    Ref<TroopsBuilderRender> Render() const;

    /// Shows the cards, and lets the player drag them.
    void Activate();
    void Deactivate();
    void Show();
    void Hide();
    /// A hand shows how the first card is dragged.
    void ShowDemoBuild();
    /// Also destroys the counter and the troops.
    void Destroy();
    void Dispose() { onBuildRenderCall.Clear(); }

private:
    void PutUpBar(Side side);
    void RefreshCards();

    OwnNode model;
    Ref<PeopleCounter> counter;
    std::vector<PriceUnits> priceUnits;
    Owned<SourceTroops> sourceTroops;
    Owned<TroopsBuilderRender> render;
    Owned<PowerPreview> preview;
};
