/*
 * Takes a place on the base from a tap to a finished level. SelectBuilding finds the next level
 * and offers it, StartOffered turns the offer into an UpgradeState, and RunUpgrade starts the
 * countdown whose end calls Finish. The steps share offered, selectSlot and countdown, where a
 * null offered means that there is nothing to start. CloseSelection and StopCountdown undo what a
 * selection and a build have switched on, so they run before a new state is shown.
 */
#include "foundation/sound/SoundPlayer.h"
#include "naval/meta/base/BazaUpgrade.h"
#include "player/profile/CommanderInfo.h"

namespace Tessaron {
namespace {

constexpr auto soundOfWork = "startBuilding";
constexpr double secondsBeforeReport = 0.5;

// Only the id is lowered, so kind must be given in lower case: "Cannon_2" matches "cannon" but not
// "Cannon".
bool IsOfKind(const std::string& id, std::string_view kind) {
    return Strings::Contains(Strings::ToLower(id), kind);
}

} // namespace

const UpgradeInfoData* BazaUpgrade::LevelNamed(const std::string& id) {
    const auto* level = UpgradeChain(data.upgrades).Find(id);
    // The insert succeeds once for an id, whatever its case, so a lookup that is repeated does not
    // flood the console.
    if (!level && unknownIds.insert(Strings::ToLower(id)).second)
        Console::Error("The base has no level \"{}\"", Strings::ToLower(id));
    return level;
}

LevelStep BazaUpgrade::StepTo(const UpgradeInfoData& level) const {
    const auto* before = UpgradeChain(data.upgrades).Before(level.id);
    // A level with none before it is compared with itself, so its gains come out as 0. The step
    // holds references to both levels and must not outlive them.
    return {level, before ? *before : level};
}

const UpgradeInfoData* BazaUpgrade::NextLevel(int place, const std::string& kindPlace) {
    const UpgradeChain levels(data.upgrades);
    const auto* standing = FindBy(baza->BuildingPlaces, &BuildingPlace::numePlace, place);
    if (!standing)
        return levels.First(kindPlace);
    // A building whose name is unknown gets no offer, as if it had no next level, but LevelNamed
    // logs it.
    return LevelNamed(standing->nameKey) ? levels.After(standing->nameKey) : nullptr;
}

int BazaUpgrade::GetCostBoost(const std::string& id) const {
    const auto* level = UpgradeChain(data.upgrades).Find(id);
    return level ? level->costBoost : 0;
}

void BazaUpgrade::SelectBuilding(int placeNumKey, const std::string& kindPlace) {
    const auto slot = SlotOf(placeNumKey);
    if (!slot)
        return;
    if (IsUpgrading())
        return Refuse(*slot);
    Select(slot);
    offered = NextLevel(placeNumKey, kindPlace);
    if (offered) {
        ShowPreview(placeNumKey, offered->id);
        screenBuild->ShowOffer(StepTo(*offered), playerInfo->Experience);
        if (CanBuild())
            LogScreenIn(secondsBeforeReport, "bazaup_select_building");
    } else {
        screenCannotBuild->SetActive(true);
        LogScreenIn(secondsBeforeReport, "bazaup_no_upgrade");
    }
    onSelectPlace.Raise(placeNumKey, kindPlace);
}

void BazaUpgrade::Refuse(SlotBuildingRender& slot) {
    constexpr double secondsToRead = 2.5;
    // RunUpgrade has selected the slot under construction, so a tap on that one brings no hint.
    if (selectSlot == &slot)
        return;
    slot.ShowActive();
    notYet->target = slot.Transform;
    notYet->GetNode().SetActive(true);
    // Without this, a second tap 2 seconds after the first would lose its hint after half a
    // second, when the first timer ends.
    hidingNotYet.Cancel();
    hidingNotYet = Timer::In(*this, secondsToRead, [this] { notYet->GetNode().SetActive(false); });
}

bool BazaUpgrade::CanBuild() const {
    return offered && playerInfo->Experience >= offered->requiredExp;
}

bool BazaUpgrade::CanBoost() const {
    return countdown && canPay(countdown->State().costBoost);
}

void BazaUpgrade::Select(const Ref<SlotBuildingRender>& slot) {
    // Must come before selectSlot changes, so that the old slot gets its normal look back. It also
    // clears offered, which is why SelectBuilding looks for the next level after this call.
    CloseSelection();
    selectSlot = slot;
    slot->ShowSelect();
    LookTo(*slot);
}

void BazaUpgrade::LookTo(const SlotBuildingRender& slot) const {
    constexpr float secondsOfGlide = 1, aheadOfPlace = 0.2f;
    const Vec3 place = slot.Transform->Position();
    // The camera keeps its height: a place at x 3 and z 5 sends it to x 3 and z 5.2.
    view->MoveLocalTo({place.x, view->Cam().HeightY(), place.z + aheadOfPlace}, secondsOfGlide);
}

void BazaUpgrade::ShowPreview(int place, const std::string& id) const {
    if (IsOfKind(id, "building"))
        baza->ColonyHealth->ShowPreviewBuilding(place, Strings::ToLower(id));
    else
        baza->ShowPreviewCannon(place, id);
}

void BazaUpgrade::CloseSelection() {
    offered = nullptr;
    screenBuild->Hide();
    screenComplete->Hide();
    screenCannotBuild->SetActive(false);
    baza->ColonyHealth->HidePreviewBuilding();
    baza->HidePreviewCannon();
    // The slot stays in selectSlot, because Finish still needs it after this call.
    if (selectSlot)
        selectSlot->ShowActive();
}

void BazaUpgrade::StartOffered() {
    if (!offered)
        return;
    // Copied out of the offer first, since RunUpgrade selects the slot again and that clears
    // offered.
    const UpgradeState state{selectSlot->PlaceNum, offered->id, static_cast<float>(offered->timeSec)};
    currentUpgradeState = state;
    onUpgradeStart.Raise(state.place, state.id);
    RunUpgrade(state);
}

void BazaUpgrade::RunUpgrade(const UpgradeState& state) {
    const auto* level = LevelNamed(state.id);
    const auto slot = SlotOf(state.place);
    if (!level || !slot)
        return;
    StopCountdown();
    currentUpgradeState = state;
    // Has to follow StopCountdown, which makes the view draggable again if an earlier build was
    // running.
    view->Draggable = false;
    Select(slot);
    ShowPreview(state.place, state.id);
    render->dust->GetNode().SetPosition(slot->Transform->Position());
    dust->Execute();
    sounds.Play(soundOfWork);

    countdown = Make<BuildCountdown>(state, level);
    // The callbacks keep a pointer to the level, so its entry must stay in place until the
    // countdown ends.
    const auto showCountdown = [this, level] {
        screenBuild->ShowCountdown(countdown->State(), level->timeSec);
        TellTimeLeft(countdown->State().timeLeft);
    };
    countdown->onTick.Add(*this, showCountdown);
    countdown->onFinished.Add(*this, [this, level] { Finish(countdown->State(), *level); });
    screenBuild->ShowRunning(StepTo(*level));
    // Fills in the time at once, without waiting for the first tick.
    showCountdown();
    LogScreenIn(secondsBeforeReport, "bazaup_start_building");
}

void BazaUpgrade::StopCountdown() {
    if (!countdown)
        return;
    countdown.reset();
    dust->Stop();
    SoundPlayer::StopSound(soundOfWork);
    view->Draggable = true;
}

// Takes the state by value, because StopCountdown destroys the countdown that it was read from.
void BazaUpgrade::Finish(UpgradeState state, const UpgradeInfoData& level) {
    StopCountdown();
    CloseSelection();
    if (IsOfKind(state.id, "cannon"))
        baza->AddCannon(state.place, state.id);
    else
        baza->AddBuilding(state.place, state.id);
    UpdatePlaces();

    sounds.PlayOrQueue("finishedBuilding");
    render->cheer->GetNode().SetPosition(selectSlot->Transform->Position());
    cheer->Execute();
    selectSlot->ShowBuildFinished();
    // Shown after CloseSelection, which would hide this panel again.
    screenComplete->ShowLevel(StepTo(level));
    LogScreenIn(secondsBeforeReport, "bazaup_finish_building");
    LogScreenIn(0.7, "bazaup_show_select");
    onUpgradeFinished.Raise(state.place, state.id);
}

void BazaUpgrade::Reset() {
    StopCountdown();
    CloseSelection();
    selectSlot = nullptr;
}

} // namespace Tessaron
