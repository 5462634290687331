/*
 * Takes a wall build from the press of the button to the standing wall. OnBuildPressed pays and
 * hands over to RunUpgrade, which also shows builds that are already running. StartCountdown ties
 * a countdown to its slot; its ticks go to ShowCountdown and its end to Finish, which puts up the
 * wall and frees the builders. A boost is only announced through onBoost, and the build goes on
 * until a listener acts.
 */
#include "settlement/walls/ColonyUpgrade.h"

#include "foundation/sound/SoundPlayer.h"
#include "platform/Console.h"
#include "player/profile/CommanderInfo.h"
#include "screens/registry/GameRegister.h"
#include "settlement/base/BaseReminders.h"
#include "settlement/buildings/storages/WoodStorage.h"
#include "settlement/walls/SlotWallRender.h"
#include "settlement/walls/WallBuildPanel.h"
#include "settlement/walls/WallBuilders.h"
#include "settlement/walls/WallSettings.h"

void ColonyUpgrade::OnBuildPressed() {
    if (!OffersBuild())
        return;
    // Copied before anything else, since `offered` only holds for a level that is not being built
    // yet, and RunUpgrade changes that.
    const UpgradeState state{selectSlot->PlaceNum, offered->id, static_cast<float>(offered->timeSec)};
    sounds.Play(render->soundNameStartBuild);
    woodStorage->TakeWood(offered->requireWood);
    WallBuilders::Send(state.place, offered->requireCitizen);

    onUpgradeStart.Raise(state.place, state.id);
    The<GameRegister>().Post(TutorialActions::StartBuildWall);
    LogScreenIn(0.5, "bazaup_start_building");
    RunUpgrade(state);
    // Set after RunUpgrade, which also opens panels that no player asked for. This one he did.
    wasTapped = true;
    BaseReminders::RemindOfBuild(state.timeLeft);
}

void ColonyUpgrade::RunUpgrade(const UpgradeState& state) {
    const auto slot = SlotOf(state.place);
    const auto* level = Levels().Find(state.id);
    if (!slot || !level)
        return Console::Error("\"{}\" cannot be built on the wall place {}", state.id, state.place);

    // A running countdown is kept, so showing a build again does not restart it. A state with no
    // time left replaces it.
    if (!slot->Build || state.timeLeft <= 0)
        StartCountdown(*slot, state);
    Select(slot);
    slot->ShowPreview(state.id);
    Panel().ShowRunning(*level);
    Panel().ShowBoostPrice(slot->Upgradestate->costBoost, playerInfo->MoneyPoint);
}

void ColonyUpgrade::StartCountdown(SlotWallRender& slot, const UpgradeState& state) {
    slot.Build = Make<BuildCountdown>(state, Levels().Find(state.id));
    // Finish takes the state out of the slot without a test, so it has to be filled before the
    // countdown can end.
    slot.Upgradestate = slot.Build->State();
    slot.Build->onTick.Add(*this, [this, &slot] { ShowCountdown(slot); });
    slot.Build->onFinished.Add(*this, [this, &slot] { Finish(slot); });
}

void ColonyUpgrade::ShowCountdown(SlotWallRender& slot) {
    const UpgradeState& state = *(slot.Upgradestate = slot.Build->State());
    slot.ShowWork(slot.Build->Progress(), state.timeLeft);
    // Each slot shows its own progress, but the panel belongs to the selected one.
    if (selectSlot != &slot)
        return;
    TellTimeLeft(state.timeLeft);
    Panel().ShowBoostPrice(state.costBoost, playerInfo->MoneyPoint);
}

void ColonyUpgrade::Finish(SlotWallRender& slot) {
    // Empties the slot first, so that the listeners and panels below no longer find a build under
    // way. The copy keeps the place and the level for them.
    const UpgradeState state = *std::exchange(slot.Upgradestate, {});
    AddWall(state.place, state.id);
    slot.ShowWorkDone();
    onUpgradeFinished.Raise(state.place, state.id);
    SoundPlayer::StopSound(render->soundNameStartBuild);
    sounds.PlayOrQueue(render->soundNameFinishBuild);

    The<GameRegister>().Post(TutorialActions::BuildWall);
    WallBuilders::Release(state.place);
    if (selectSlot == &slot)
        UnselectWall();
    slot.ShowBuildFinished();
    LogScreenIn(0.5, "bazaup_finish_building");
    LogScreenIn(0.7, "bazaup_show_select");
}

void ColonyUpgrade::OnBoostPressed() {
    if (!selectSlot->IsUpgrading())
        return;
    The<GameRegister>().Post(TutorialActions::BoostWall);
    sounds.Play(render->soundNameBoost);
    // Passes a copy, because a listener that finishes the build at once empties the slot's state
    // while the event is still being raised.
    onBoost.Raise(UpgradeState(*selectSlot->Upgradestate));
}

void ColonyUpgrade::AddWall(int place, const std::string& nameKey) {
    // Keeps one entry for a place: an upgrade renames it, and only a first wall adds one.
    if (auto* standing = FindBy(buildingPlaces, &BuildingPlace::numePlace, place))
        standing->nameKey = nameKey;
    else
        buildingPlaces.push_back({place, nameKey});
    PutUpWall(place, nameKey);
}

void ColonyUpgrade::PutUpWall(int place, const std::string& nameKey) {
    const auto slot = SlotOf(place);
    const auto* kind = FindBy(wallsData, &WallData::id, nameKey);
    if (slot && kind)
        slot->SetWall(id, *kind);
}

int ColonyUpgrade::GetCostBoost(const std::string& levelId) const {
    const auto* level = Levels().Find(levelId);
    return level ? level->costBoost : 0;
}

void ColonyUpgrade::ShowNoResource() {
    Panel().ShowNoResource();
}
