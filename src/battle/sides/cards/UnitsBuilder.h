#pragma once

#include "battle/sides/cards/UnitOrders.h"
#include "engine/scene/OwnNode.h"

class IUnit;
class PeopleCounter;
class SlotUnitRender;
struct KeptGround;
class UnitsBuilderRender;

/// Holds the cards of a side, and turns them into units that are paid for with people. Only the cards of
/// `First` are shown; for any other side, showing and hiding do nothing.
class UnitsBuilder : public Tracked {
public:
    /// With the kind, after the player has dropped a card and its unit was built.
    Event<const std::string&> onBuildRenderCall;

    ~UnitsBuilder() override;

    const std::vector<PriceUnits>& Prices() const { return priceUnits; }
    const PriceUnits* FindCard(std::string_view kind) const;
    /// Answers whether there was such a card.
    bool Remove(const std::string& kind);

    /// Answers whether the unit was built, for which it needs the card and the whole price.
    bool Build(const TroopSpawnPlace& order, Side side);

    /// All its units but those of that kind stand still until they are released, also those that are built
    /// meanwhile, and nobody lands where they stand.
    void HoldUnits(const std::string& butKind = {});
    /// The same for one alone.
    void Hold(IUnit& unit);
    void ReleaseUnits();

    /// Null but for `First`.
    Ref<UnitsBuilderRender> Bar() const;

    /// Shows the cards, and lets the player drag them.
    void Activate();
    void Deactivate();
    void Show();
    void Hide();
    /// A hand shows how the first card is dragged.
    void ShowDemoBuild();

protected:
    /// Takes over the model of the bar.
    UnitsBuilder(Ref<Node> model, Ref<PeopleCounter> counter);

    static Ref<Node> FindZone(const UnitsBuilderData& data, Side side);
    void PutUpBar(Owned<UnitsBuilderRender> bar, Side side);
    /// The card stays hidden until the next `Show`. Null without a bar.
    Ref<SlotUnitRender> AddCard(const std::string& kind, int cost);
    /// Null where it cannot be built.
    virtual Ref<IUnit> Spawn(const TroopSpawnPlace& order, Side side) = 0;
    virtual std::vector<Ref<IUnit>> Units() const = 0;

    OwnNode model;

private:
    void RefreshCards();
    void HoldIfAsked(IUnit& unit);

    Ref<PeopleCounter> counter;
    std::vector<PriceUnits> priceUnits;
    Owned<UnitsBuilderRender> render;
    /// The kind that may move while all others are held; null while nobody is.
    std::optional<std::string> heldBut;
    OwnedList<KeptGround> keptGrounds;
};
