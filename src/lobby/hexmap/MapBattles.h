#pragma once

#include "engine/time/Routine.h"
#include "lobby/hexmap/HexBattle.h"
#include "platform/time/DateTime.h"

namespace Orvik::Hexmap {

class HexCellRender;
class HexMapManager;

/// The battles of a map, from the drag to the outcome. Nobody else touches their time, their panels, or which
/// armies fight.
class MapBattles : public Tracked {
public:
    using Battle = std::shared_ptr<HexBattle>;

    /// How long the player sees an outcome before anything else comes.
    static constexpr double secondsToSeeTheOutcome = 3;

    /// Or was loaded with time left.
    Event<Battle> onBegun;
    /// The player wants to lead it.
    Event<Battle> onTapped;
    /// Its time is over.
    Event<Battle> onDue;
    Event<Battle> onDecided;

    explicit MapBattles(HexMapManager& map);

    /// The oldest first.
    std::vector<Battle> All() const;
    bool Any() const { return !All().empty(); }
    bool IsOngoing(const Battle& battle) const;
    /// Null without one.
    Battle WithId(int idFight) const;

    /// Null where there is nobody to fight.
    Battle Begin(HexCellRender& attacker, HexCellRender& defender);
    /// Takes up those of a save.
    void Resume();
    /// All get their time again.
    void StartAnew();
    /// Also works while the map is hidden. A battle that is over already is left alone; one that has lost its
    /// sense ends without losses and without `onDecided`, and so do all that lose it by this outcome.
    void Decide(Battle battle, BattleOutcome outcome);
    void CallOffPointless();
    /// The map goes: their panels do, too.
    void Clear();

    /// Of a battle that nobody has fought. It is the same for a whole second.
    BattleOutcome Chance(const HexBattle& battle) const;

    /// In every frame in which the map is in view.
    void Update();
    /// All figures rest: those who fight are sent out again.
    void SendOut() { figuresRest = true; }

    /// For the tips that send the player into a battle.
    static void PostBattleEntered();

private:
    void Start(const Battle& battle, DateTime start);
    void PutUpPanel(const Battle& battle, const Ref<HexCellRender>& attacker,
                    const Ref<HexCellRender>& defender);
    Routine RunOut(Battle battle);
    void ShowOutcome(const HexBattle& battle, bool isByDraw) const;
    void LowerGarrison(const HexBattle& battle) const;
    bool IsPointless(const HexBattle& battle) const;
    void CallOff(const Battle& battle);
    void End(const Battle& battle);
    std::vector<Battle>& Saved() const;

    HexMapManager& map;
    double nextCheck = 0;
    bool figuresRest = false;
};

} // namespace Orvik::Hexmap
