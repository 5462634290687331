#pragma once

#include "engine/scene/Scene.h"
#include "engine/text/Wording.h"
#include "screens/registry/GameRegister.h"
#include "settlement/buildings/castle/Castle.h"
#include "settlement/buildings/houses/House.h"
#include "settlement/buildings/storages/Storage.h"
#include "settlement/buildings/storages/WoodStorage.h"
#include "settlement/buildings/workshops/CutBlock.h"
#include "settlement/buildings/workshops/Field.h"
#include "settlement/buildings/workshops/Mill.h"
#include "settlement/people/CitizenController.h"
#include "settlement/people/CitizenResourceWorker.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/state/SettlementManager.h"
#include "testing/LocalGame.h"

/// A new player without an army, and the village, without walls or tutorial. It stands as it does behind the
/// lobby's other pages until it is opened.
class VillageGame : public LocalGame {
public:
    static constexpr const char* saveFile = "settlement_1_v1_me.info";

    Ref<Node> page;
    Ref<SettlementManager> manager;

    VillageGame() {
        step = 1.0 / 20;
        me->ArmySettlementHex = 0;
        PutUp();
    }

    /// The first showing of the page.
    void Open() {
        manager->Initialize({me, server});
        manager->Show();
        Frames();
    }
    /// The same for a village that was saved with these members. It has houses in any case, for without them
    /// a save counts as damaged.
    void OpenSaved(const std::string& members) {
        auto save = Json::Parse(members);
        if (!save.Find("houses"))
            save.Set("houses", Json::List()).Append({});
        The<Files>().Write(saveFile, save.Write());
        Open();
    }
    /// Leaves the village, and opens it anew after that time.
    void ComeBack(double secondsAway) {
        manager->Save();
        server->FlushSave();
        page->Destroy();
        Later(TimeSpan::FromSeconds(secondsAway));
        PutUp();
        Open();
    }

    /// Starts again on what a kill between two frames leaves.
    void Kill() {
        const auto left = disk->files;
        StartAgain([&] { disk->files = left; });
    }
    void StartAgain(const std::function<void()>& whileOff = {}) {
        Reopen(whileOff);
        PutUp();
        Open();
    }

    /// By its path from the village.
    Ref<Node> At(std::string_view path) const { return manager->GetNode().Find(path); }
    std::string TextAt(std::string_view path) const { return At(path)->Get<Wording>()->Text(); }
    /// Taps the sign of "Field", "Mill" or "Camp".
    void Hire(const std::string& workshop) { Click(At(workshop + "/Hire/Over/Sign/Face/Board")); }
    void TapCastle() { Click(At("Castle/Price/Face/Board")); }

    UnitSpawner& People() const { return *manager->unitSpawner; }
    SettlementManagerState& State() const { return *manager->State; }
    static int Working(std::string_view layer) {
        return static_cast<int>(CitizenResourceWorker::WorkingOn(layer).size());
    }
    static int Posted(TutorialActions action) {
        const auto isIt = [action](const TutorialPost& post) { return post.action == action; };
        return static_cast<int>(The<GameRegister>().Messages.Gets<TutorialPost>(isIt).size());
    }

private:
    void PutUp() {
        page = Spawn("village/Bench");
        Spawn("start/Stage", page);
        manager = page->GetInChildren<SettlementManager>();
    }
};
