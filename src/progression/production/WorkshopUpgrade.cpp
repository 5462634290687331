/*
 * Connects a workshop in the scene with its slots, the player's cards and its screen. The place
 * selects both the row of the kinds table and the workshop whose slots are used. Those slots are
 * asked for anew at each use, so until they exist actions return false and working values fall
 * back to the base or 0. Every update advances the booster and notes whether there is room for
 * goods. Heroes are shared cards, so a posting has to keep the slot and the card's Place in step.
 */
#include "progression/production/WorkshopUpgrade.h"

#include "engine/data/DataTable.h"
#include "engine/scene/Templates.h"
#include "player/GameData.h"
#include "player/cards/HeroTeam.h"
#include "progression/production/WorkshopUpgradeUI.h"
#include "progression/production/WorldTap.h"
#include "screens/registry/GameRegister.h"

REGISTER_COMPONENT(FieldUpgrade);
REGISTER_COMPONENT(MillUpgrade);
REGISTER_COMPONENT(CutblockUpgrade);

namespace {
const DataTable<std::map<HeroPlace, WorkshopUpgrade::Kind>> workshopKinds("tables/workshops.json");
constexpr double secondsToTheNextLoad = 8;
} // namespace

void WorkshopUpgrade::Awake() {
    if (const auto tap = GetNode().Get<WorldTap>())
        tap->onTap.Add(*this, [this] {
            // The screen also opens while no workshop is found; one that is found may answer the
            // tap itself instead.
            if (!Workshop() || !workshop->AnswersTap())
                WorkshopUpgradeUI::CreateUI(*this);
        });
}

// Reading the screen's template and taking its portraits now lets the screen open without a hitch.
void WorkshopUpgrade::Start() {
    if (const auto screen = The<Templates>().Find(GetKind().screen))
        for (const auto& image : screen->GetAllInChildren<Image>())
            The<Sprites>().Prepare(image->sprite);
    // Counts from now, so that a workshop which is full from the start is not taken for one long
    // left full.
    lastRoom = The<Clock>().Now(Clock::Kind::Game);
}

void WorkshopUpgrade::Update() {
    if (const auto slots = Slots())
        slots->Booster.Tick(The<Clock>().Delta());
    // The call to Slots above has also looked up the workshop, which is why the field can be
    // tested directly.
    if (workshop && workshop->Goods() < workshop->Capacity())
        lastRoom = The<Clock>().Now(Clock::Kind::Game);
}

bool WorkshopUpgrade::IsLeftFull() const {
    return The<Clock>().Now(Clock::Kind::Game) - lastRoom > secondsToTheNextLoad;
}

const WorkshopUpgrade::Kind& WorkshopUpgrade::GetKind() const {
    // A place without a row in the table makes this throw.
    return workshopKinds->at(place);
}

Ref<IWorkshop> WorkshopUpgrade::Workshop() const {
    // The reference is kept, and looked up again whenever it is empty.
    if (!workshop)
        workshop = The<GameRegister>().Objects.Get<IWorkshop>(
            [this](const IWorkshop& other) { return other.Place() == place; });
    return workshop;
}

std::shared_ptr<StateSlots> WorkshopUpgrade::Slots() const {
    return Workshop() ? workshop->Slots() : nullptr;
}

Ref<IGachaUserExtended> WorkshopUpgrade::User() {
    return The<GameData>().Objects.Get<IGachaUserExtended>();
}

bool WorkshopUpgrade::CanLevelUpGear() const {
    return IsReady() && Slots()->Tool.CanLevelUp(*User());
}

bool WorkshopUpgrade::LevelUpGear() {
    return IsReady() && Slots()->Tool.ApplyLevelUp(*User());
}

bool WorkshopUpgrade::LevelUpWorker(int index) {
    // The check comes before the cast, which would turn -1 into a huge index.
    return IsReady() && Slots()->IsWorkerPlaceOpen(index) &&
           Slots()->Workers[static_cast<size_t>(index)].ApplyLevelUp(*User());
}

std::optional<std::string> WorkshopUpgrade::AvailableBooster() const {
    if (IsReady() && !Slots()->Booster.Active())
        for (const auto& id : GetKind().boosterIds)
            if (User()->GetCardCount(id) > 0)
                return id;
    return {};
}

bool WorkshopUpgrade::ApplyBooster() {
    const auto id = AvailableBooster();
    // The card is paid before the booster starts, so a failed removal starts nothing.
    if (!id || !User()->RemoveCards(*id, 1))
        return false;
    Slots()->Booster.Apply(*id);
    return true;
}

bool WorkshopUpgrade::PostHero(const std::shared_ptr<HeroCard>& hero) {
    if (!hero || !IsReady())
        return false;
    // If the slot's hero has been posted elsewhere, Clear would set his Place to None and cost him
    // the new post; he is dropped from the slot first.
    DropAbsentHero();
    Slots()->Hero.Clear();
    // Set after Clear: a hero who already holds this slot would otherwise end with his Place at
    // None.
    hero->Place = place;
    return Slots()->Hero.AssignHero(hero);
}

void WorkshopUpgrade::DropAbsentHero() {
    if (!IsReady() || Slots()->Hero.Empty())
        return;
    HeroSlot& slot = Slots()->Hero;
    // The team may have been read anew since the posting, so the card in the slot is no witness.
    slot.AbilityCard = User()->Heroes().Get(slot.AbilityCard->Id);
    if (slot.Card().Place != place)
        slot = {};
}

float WorkshopUpgrade::EffectiveInterval(float base) {
    // Kept for GetSpeedDiffNextLevel, even when there are no slots yet.
    baseAmountSpeed = base;
    const auto slots = Slots();
    if (!slots)
        return base;
    const float withTool = base * slots->Tool.SpeedModifier();
    // The hero's percentage applies to what the tool leaves: base 10 with a level 10 tool gives 9,
    // and 20% off that gives 7.2.
    const float seconds = withTool - withTool * HeroSpeedPercent() / 100;
    // Without a least value the cycle is compared with itself and stays unchanged.
    return std::max(seconds, GetKind().leastSeconds.value_or(seconds));
}

int WorkshopUpgrade::EffectiveCapacity(int base) const {
    const auto slots = Slots();
    // The base already includes a level 1 tool, so only the gain counts: base 10 at tool level 10
    // gives 10 + 6 - 2 = 14, plus the hero's share.
    return slots ? base + slots->Tool.Capacity() - GearSlot::Capacity(1) + HeroCapacityAdd() : base;
}

float WorkshopUpgrade::GetSpeedDiffNextLevel() const {
    // Leaves out the hero and the least cycle: a base of 10 gives -0.1 seconds.
    return -GearSlot::SpeedDeltaPerLevel * baseAmountSpeed;
}

float WorkshopUpgrade::HeroSpeedPercent() const {
    const auto slots = Slots();
    return slots ? slots->Hero.Card().GetPercent(GetKind().speedAbility) : 0;
}

int WorkshopUpgrade::HeroCapacityAdd() const {
    const auto slots = Slots();
    // The cast drops any fraction of the ability's value.
    return slots ? static_cast<int>(slots->Hero.Card().GetFlat(GetKind().capacityAbility)) : 0;
}

std::string WorkshopUpgrade::ToJson() const {
    const auto slots = Slots();
    // The scope marks call the free function, which the member of the same name hides. The text
    // "null" is one that Read refuses, so it cannot overwrite a record.
    return slots ? ::ToJson(*slots) : "null";
}

bool WorkshopUpgrade::FromJson(std::string_view text) {
    // Fails until the workshop has its slots. After success the hero slot has only its id and
    // level, and needs RestoreReference before its abilities count.
    const auto slots = Slots();
    return slots && slots->Read(text);
}
