#pragma once

#include "battle/mode/lessons/LessonScript.h"
#include "battle/mode/lessons/LessonStepsBase.h"

namespace Tessaron {

class IShip;
class TessaronMode;

/// The two lessons at sea.
class TutorialTessaron final : public LessonScript {
public:
    /// Any other stage than 1 or 2 has no script.
    TutorialTessaron(const Ref<Node>& overlayPattern, Ref<TessaronMode> mode, int tutorialStage);

    /// Right after the battle has started.
    void Start();

private:
    void WriteFirstLesson();
    void WriteSecondLesson();

    /// Those afloat, also while they are held and no other ship sees them.
    std::vector<Ref<IShip>> ShipsOf(Side side) const;
    bool HasPassedAll(const IShip& ship) const;
    /// Whether one of the player's ships lies before him.
    bool IsMet(const IShip& enemy) const;
    bool AreEnemiesMet() const;

    /// The enemy launches shuns side by side, paid for by the lesson; with `pause` all his ships then stand.
    Routine MakeBuildShip(Vec3 position, int count, bool pause);
    /// Three that wait where the fewest of the player's ships lie in the way to them.
    Routine MakeTargets(Vec3 middle);
    Routine MakePauseShip(Side side, std::string butKind = {});
    Routine MakeUnpauseShip(Side side);
    /// Until the enemy has no ship left.
    Routine MakePassedShipsWait();
    /// The hand at a card lets go in the way of the enemies whom nobody meets or, where there are none, of
    /// all.
    Routine MakeHandShowWay();

    Routine ValidBuildShip(std::string kind);
    /// Ends when one of the enemy's ships has none of the player's before him, or is gone.
    Routine ValidEnemySailsPast();
    /// Ends when the enemy has no ship left. Once one that nobody meets has come into the player's half, all
    /// ships wait for another in his way.
    Routine ValidEnemyIsStopped();
    /// Or has missed them all, or has had its time.
    Routine ValidBombBoatIsGone();
    static Routine ValidDestroyBuildingOnIsland(Side side);

    Ref<TessaronMode> mode;
    LessonStepsBase steps;
};

} // namespace Tessaron
