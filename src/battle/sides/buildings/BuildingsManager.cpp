/*
 * Builds a colony's houses on numbered places, spreads strikes over them and decides when the
 * colony itself changes sides. A strike comes in through ReceiveDisaster to Damage, which picks
 * the targets and the share; Strike then lets an idle soldier carry it, or applies it at once.
 * When a house changes hands, the subscription made in the constructor leads to OnBuildingSide,
 * which reports the place and then checks the colony. Previews borrow the same places and must be
 * closed before a house is replaced.
 */
#include "battle/sides/buildings/BuildingsManager.h"

#include "battle/sides/buildings/BuildingRender.h"
#include "battle/sides/buildings/DisasterSoldier.h"
#include "battle/sides/buildings/PlaceForBuilding.h"
#include "battle/strikes/ReceiveDisaster.h"
#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "engine/scene/Templates.h"
#include "engine/time/Timer.h"
#include "platform/Console.h"

namespace {

constexpr int mostShares = 4;
// The first is a threshold above zero, so a tiny rounding remainder does not keep a house out of
// CountDestroyed.
constexpr float healthOfARuin = 0.0001f, healthInTutorial = 5;
// Goes through Capture like a blow, so a house with more health than this would be wounded and not
// handed over.
constexpr float damageOfCapitulation = 1000;
constexpr double secondsBetweenSurrenders = 0.4;

Ref<BuildingRenderSettings> PlaceNumbered(const std::vector<Ref<BuildingRenderSettings>>& places,
                                          int number) {
    const auto* found = FindIf(
        places, [number](const auto& place) { return PlaceForBuilding::Marks(place->GetNode(), number); });
    return found ? *found : nullptr;
}

} // namespace

BuildingsManager::BuildingsManager(Ref<Node> root, BuildingsManagerData given,
                                   const std::vector<BuildingPlace>& ids, bool isDisaster, bool isoRender)
    : RegenerationHealth(given.regenData), MyTeam(given.side), data(std::move(given)),
      rootModel(std::move(root)), isoRender(isoRender) {
    auto vacant = AllPlaceholders();
    // Has to come before the loop below: Erect takes places out of the list, and the soldiers'
    // patterns are read from the colony's first place.
    if (isDisaster && !vacant.empty())
        PostSoldiers(*vacant.front());
    for (const auto& place : ids)
        Erect(place, vacant);
    // Erect has struck out the places it used, so what is left here has no building.
    for (const auto& unused : vacant)
        unused->GetNode().SetActive(false);

    // Only houses from the constructor get this subscription. AddBuilding activates its house
    // without it, so the fall of an added house raises no onChangedSideBuilding.
    for (const auto& building : buildings) {
        building->Team.Side.Subscribe(
            *this, [this, place = building->NumPlace](Side holder) { OnBuildingSide(place, holder); });
        building->Activate();
    }
    if (const auto line = rootModel->GetInChildren<ReceiveDisaster>(); line && isDisaster)
        line->onAttack.Add(*this, [this](const DisasterAttack& attack) { Damage(attack); });
}

BuildingsManager::Placeholders BuildingsManager::AllPlaceholders() const {
    return rootModel->GetAllInChildren<BuildingRenderSettings>(Among::All);
}

void BuildingsManager::PostSoldiers(const BuildingRenderSettings& first) {
    const auto post = [this](OwnedList<DisasterSoldier>& soldiers, const Ref<Node>& pattern) {
        // A missing pattern yields no soldiers for that side, and its strikes then land at once.
        while (pattern && std::ssize(soldiers) < data.soldiersOfASide)
            soldiers.push_back(Make<DisasterSoldier>(Instantiate(pattern), data.desasterSoldierData));
    };
    post(disasterSoldierSide1, first.modelDesaterSoldierSide1);
    post(disasterSoldierSide2, first.modelDesaterSoldierSide2);
}

void BuildingsManager::ChooseModel(const std::string& nameKey, const Ref<Node>& model) const {
    if (const auto models = rootModel->Get<CollectionBuildingSpriteSettings>())
        models->Apply(nameKey, *model);
}

Ref<Building> BuildingsManager::Erect(const BuildingPlace& place, Placeholders& vacant) {
    if (vacant.empty())
        return {};
    const auto* kind = FindIf(data.buildingsData, [&](const BuildingData& known) {
        return Strings::EqualsIgnoringCase(known.id, place.nameKey);
    });
    const auto settings = PlaceNumbered(vacant, place.numePlace);
    // Both lookups are checked before anything is changed, so a refused building leaves the place
    // in the vacant list.
    if (!kind || !settings) {
        Console::Error("The colony cannot put a building \"{}\" on the place {}", place.nameKey,
                       place.numePlace);
        return {};
    }
    // Keeps a second entry with the same number from building here again, and the constructor from
    // switching the place off as unused.
    std::erase(vacant, settings);
    ChooseModel(place.nameKey, settings->normalBuildingModel);
    // The place may have been switched off as unused when the colony was built.
    settings->GetNode().SetActive(true);
    return buildings.emplace_back(
        Make<Building>(Make<BuildingRender>(settings, data.side), data.side, *kind, place.numePlace));
}

Ref<Building> BuildingsManager::BuildingAt(int numPlace) const {
    const auto* found =
        FindIf(buildings, [&](const auto& building) { return building->NumPlace == numPlace; });
    return found ? Ref<Building>(*found) : nullptr;
}

void BuildingsManager::OnBuildingSide(int numPlace, Side holder) {
    // Raised before the colony's own side is settled, so listeners can still read the former
    // holder from MyTeam.
    onChangedSideBuilding.Raise(numPlace);
    // The colony passes to whoever took this house once no house is left with the colony's present
    // side.
    if (!FindIf(buildings,
                [&](const auto& building) { return building->Team.Side.Get() == MyTeam.Side.Get(); }))
        MyTeam.Side.Force(holder);
}

int BuildingsManager::Count() const {
    return static_cast<int>(std::ranges::count_if(
        buildings, [](const auto& building) { return building->Health.Amount01() > 0; }));
}

int BuildingsManager::CountDestroyed() const {
    return static_cast<int>(std::ranges::count_if(
        buildings, [](const auto& building) { return building->Health.Amount.Get() <= healthOfARuin; }));
}

void BuildingsManager::Damage(const DisasterAttack& attack) {
    // Sorting a list of references leaves the order of the buildings alone. A reference whose
    // house has gone by its turn is skipped below.
    std::vector<Ref<Building>> targets(buildings.begin(), buildings.end());
    std::ranges::stable_sort(targets, {}, [&](const Ref<Building>& building) {
        return glm::distance(building->Transform()->Position(), attack.landing);
    });

    const float portions = attack.amountDamage / data.amountHealthPeerSoldier;
    // With 50 for a share, 150 makes three shares of 50, 99 makes one of 99, and 600 is capped at
    // four of 150. A divisor of zero gives infinity or NaN, which must not reach the conversion to
    // int and counts as no share.
    const int shares = std::isfinite(portions) ? std::clamp(Math::FloorToInt(portions), 0, mostShares) : 0;
    const float share = attack.amountDamage / static_cast<float>(std::max(shares, 1));
    // Each house reached takes a full share, so with one house beyond the shares a strike of 150
    // deals 200 in all.
    int left = std::max(shares + data.buildingsBeyondShares, 1);
    // The countdown stands last in the condition, so houses the striker already holds use up no
    // share.
    for (const auto& building : targets)
        if (building && building->Team.Side.Get() != attack.side && left-- > 0)
            Strike(*building, attack, share);
}

void BuildingsManager::Strike(Building& building, const DisasterAttack& attack, float share) {
    const auto* idle = FindIf(attack.side == Side::First ? disasterSoldierSide1 : disasterSoldierSide2,
                              [](const auto& soldier) { return !soldier->Active(); });
    if (!idle) {
        building.Capture(attack.side, share);
        return;
    }
    const auto& soldier = *idle;
    soldier->Activate();
    // The soldier arrives later, so the attack and the share are copied and the target is checked
    // again. If the house has been replaced on the way, nothing is hurt, but the total health is
    // still reported.
    soldier->Move(attack.landing, building.Transform()->Position(), [=, this, target = Ref(&building)] {
        if (target)
            target->Capture(attack.side, share);
        float health = 0;
        for (const auto& each : buildings)
            health += each->Health.Amount.Get();
        onChangedHealth.Raise(health);
    });
}

void BuildingsManager::Capitulation(Side side, bool asTheyStand) {
    double delay = 0;
    for (const auto& building : buildings) {
        // The first house goes after no delay, the second after 0.4 seconds, the third after 0.8.
        // Each timer is bound to its own house, which the callback holds by plain reference.
        Timer::In(*building, delay, [side, asTheyStand, &next = *building] {
            asTheyStand ? next.Surrender(side) : void(next.Capture(side, damageOfCapitulation));
        });
        delay += secondsBetweenSurrenders;
    }
}

void BuildingsManager::SetHealthForTutorial() {
    for (const auto& building : buildings)
        building->Health.Amount.Force(healthInTutorial);
}

void BuildingsManager::StartRepair() {
    // The side is read at each call, so a colony that has changed hands is repaired for its new
    // holder.
    RegenerationHealth.Start([this](float amount) { Repair(MyTeam.Side.Get(), amount); });
}

void BuildingsManager::Repair(Side side, float amountRepair) {
    // Houses the side already holds are passed over; one that holds out answers 0, which ends the
    // round.
    for (size_t i = 0; i < buildings.size() && amountRepair != 0; ++i)
        if (buildings[i]->Team.Side.Get() != side)
            amountRepair = buildings[i]->Capture(side, amountRepair);
}

void BuildingsManager::AddBuilding(int numPlace, const std::string& nameKey) {
    // Comes first so that the house hidden by the preview is shown again and forgotten while it
    // still exists.
    HidePreviewBuilding();
    std::erase_if(buildings, [&](const auto& building) { return building->NumPlace == numPlace; });
    auto places = AllPlaceholders();
    if (const auto building = Erect({numPlace, nameKey}, places))
        building->Activate();
}

void BuildingsManager::ShowPreviewBuilding(int numPlace, const std::string& nameKey) {
    HidePreviewBuilding();
    // The house is remembered so that its model can be brought back; on an empty place this is
    // null and nothing is hidden.
    if ((hiddenForPreview = BuildingAt(numPlace)))
        hiddenForPreview->Render().Hide(hiddenForPreview->BaseSide);
    if (const auto settings = PlaceNumbered(AllPlaceholders(), numPlace)) {
        ChooseModel(nameKey, settings->previewBuildingModel);
        settings->GetNode().SetActive(true);
        preview = Make<BuildingRender>(settings, Side::None);
    }
}

void BuildingsManager::HidePreviewBuilding() {
    // Emptying both members while closing makes a repeated call harmless, which AddBuilding and
    // ShowPreviewBuilding rely on.
    if (const auto building = std::exchange(hiddenForPreview, nullptr))
        building->Render().Show(building->BaseSide);
    if (const auto shown = std::move(preview))
        shown->Hide(Side::None);
}
