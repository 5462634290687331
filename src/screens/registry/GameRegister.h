#pragma once

#include "engine/core/Globals.h"
#include "foundation/registry/Collection.h"
#include "screens/registry/TutorialActions.h"

/// One post in `GameRegister::Messages`.
struct TutorialPost : Tracked {
    TutorialActions action;

    explicit TutorialPost(TutorialActions action) : action(action) {}
};

/// Where settlement, map, lobby and tips find each other: `The<GameRegister>()`.
class GameRegister {
public:
    Collection Objects;
    /// Every post of the run. Listeners act on `onRegistry`, during the post.
    Collection Messages;

    /// Tells the tips that the player has done this.
    void Post(TutorialActions action) { Messages.Registry(Make<TutorialPost>(action)); }
};
