#pragma once

#include "engine/core/Random.h"
#include "engine/scene/Node.h"
#include "platform/Console.h"
#include "start/StartGame.h"

#include <set>

class BattleModeBase;
class ScriptedPlayer;

/// Plays `Antics` on a whole game, and starts it again from its saves now and then. In the last quarter of an
/// hour of `--seconds` a scripted player takes over, who has to get into one more battle and back. A negative
/// amount, a faulty text and a dead end are errors.
class Monkey : public Component {
public:
    Required<StartGame> start;
    /// Chance chooses one of these `TestPlayer`s to begin with; "" is a new player.
    std::vector<std::string> players{""};
    float secondsBetweenStarts = 400;

    void Fields(FieldVisitor& v) override;
    void Start() override;

protected:
    // What the two games do differently.
    /// Null unless a battle is being fought.
    virtual Ref<BattleModeBase> RunningBattle() const = 0;
    virtual Owned<ScriptedPlayer> MakeFighter() const = 0;
    /// Once its loading is over.
    virtual bool IsInLobby() const = 0;
    /// One step of a player who knows the lobby and wants a battle. No window is open.
    virtual Routine HeadForBattle() = 0;
    /// Calls `CheckAmount` for all that the player has.
    virtual void CheckAmounts();

    void CheckAmount(std::string_view what, int amount);

private:
    /// What outlasts a start.
    struct Diary {
        std::set<std::string> screens, complaints;
        int starts = 0, battles = 0;
    };

    void BeginAsSomebody();
    Routine Play();
    Routine Romp(double untilUnscaled);
    Routine Watch();
    Routine CutBattlesShort();
    void StartAgain();
    Routine FightOnceMore();
    Routine StepTowardsBattle();
    Routine LeaveWindows();
    void Complain(const std::string& complaint);

    Diary diary;
    /// Whoever logs an error, it counts.
    Console::Listener errors{[this](const Console::Entry& entry) {
        if (entry.IsFailure())
            diary.complaints.insert(entry.text);
    }};
    Random chance = The<Random>().Fork(3);
};
