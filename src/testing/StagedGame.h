#pragma once

#include "app/store/ITessaronStore.h"
#include "engine/paint/Label.h"
#include "foundation/log/Log.h"
#include "player/GameData.h"
#include "testing/HeadlessGame.h"

/// A headless game with the canvases and the store that screens need, and nothing else.
class StagedGame : public HeadlessGame {
public:
    const Ref<Node> canvas = Spawn("start/Stage")->Find("Canvas");
    /// The screens that were logged, each followed by a blank.
    std::string screensLogged;

    StagedGame() {
        The<Log>().onShowScreen.Add(listener,
                                    [this](const std::string& name) { screensLogged += name + " "; });
    }

    static Ref<Node> Pattern(const std::string& screen) { return The<GameData>().Store()->Screen(screen); }
    /// What the label at that path from the node says.
    static std::string TextAt(const Ref<Node>& node, std::string_view path) {
        return node->Find(path)->Get<Label>()->Text();
    }

private:
    const Tracked listener; ///< Ends before the scene does, whose last screens log that they are gone.
};
