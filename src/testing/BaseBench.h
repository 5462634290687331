#pragma once

#include "debug/settlement/TestColonyUpgrade.h"
#include "engine/scene/Scene.h"
#include "engine/text/Wording.h"
#include "screens/tips/TipBase.h"
#include "settlement/page/BasePage.h"
#include "settlement/walls/ColonyUpgrade.h"
#include "settlement/walls/SlotWallRender.h"
#include "testing/HeadlessGame.h"

#include <fmt/format.h>

/// The base page of a new player, whose tutorial begins at the given stage: 4 for none.
class BaseBench : public HeadlessGame {
public:
    Ref<TestColonyUpgrade> bench;

    explicit BaseBench(int stage = 4) {
        step = 1.0 / 20;
        Data("templates/NewBase.json",
             R"({"from": "screens/BazaUpgrade", "set": {"Village.resetProgress": true}})");
        Spawn("start/Stage");
        bench = Build(fmt::format(R"({{"TestColonyUpgrade": {{"root": "@NewBase", "stageRun": {},
                                      "battleHexMapWin": 0, "playsItselfUnseen": false}}}})",
                                  stage))
                    ->Get<TestColonyUpgrade>();
        AwaitPage();
    }

    CommanderInfo& Me() const { return bench->Me(); }
    ColonyUpgrade& Walls() const { return bench->Page()->Walls(); }
    SettlementManager& Village() const { return bench->Page()->Settlement(); }
    SettlementManagerState& State() const { return *Village().State; }
    SlotWallRender& Slot(int place) const { return *Walls().Slots().at(place - 1); }

    void Away(double seconds) {
        bench->Away(TimeSpan::FromSeconds(seconds));
        AwaitPage();
    }
    /// Also waits for the camera.
    void TapPlace(int place) {
        Click(Slot(place).Transform);
        Seconds(1.1);
    }
    /// Whether a text that is switched on says exactly that.
    static bool Shows(const std::string& text) {
        return std::ranges::any_of(The<Scene>().GetAll<Wording>(),
                                   [&](const auto& label) { return label->Text() == text; });
    }
    /// The tags of the tips in view, each without all up to its first point.
    static std::string Tips() {
        std::string tags;
        for (const auto& tip : The<Scene>().GetAll<TipBase>())
            if (tip->IsShown() && tip->IsLive())
                tags += (tags.empty() ? "" : " ") + tip->tag.substr(tip->tag.find('.') + 1);
        return tags;
    }

private:
    void AwaitPage() {
        if (!Until([this] { return static_cast<bool>(bench->Page()); }))
            throw Absent("the base page has not loaded");
    }
};
