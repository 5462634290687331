#pragma once

#include "debug/lobby/Hint.h"
#include "debug/monkey/Antics.h"
#include "platform/Console.h"
#include "start/StartGame.h"

#include <deque>
#include <set>

class BattleModeBase;
class ScriptedPlayer;
struct CommanderInfo;

/// Plays a whole game as a newcomer who follows the hints that he sees, but does something else before each:
/// chance chooses one of his deeds. He fails where he is left alone: something is locked, and nothing in view
/// tells him how to go on. The last line of a run says how it went, and a failed one ends on that picture.
class Wanderer : public Component {
public:
    Required<StartGame> start;
    float hoursToArrive = 6;
    /// Where he fails he says so, and then helps himself as one who knows the game would, in place of ending
    /// the run.
    bool goesOn = false;

    void Fields(FieldVisitor& v) override;
    void Start() override;

protected:
    /// What he can do instead of what he is told. It tells what it did, and nothing where it was impossible.
    struct Deed {
        int share;
        std::function<Routine()> act;
    };
    std::vector<Deed> deeds, deedsInBattle;

    // What the two games do differently.
    virtual bool HasArrived() const = 0;
    /// Null unless a battle is being fought.
    virtual Ref<BattleModeBase> RunningBattle() const = 0;
    virtual Owned<ScriptedPlayer> MakeFighter(bool followsHints) const = 0;
    /// Once its loading is over, and nothing else keeps the player waiting.
    virtual bool IsInLobby() const = 0;
    /// The controls of the lobby that are locked for a newcomer at first, and its tabs.
    virtual std::vector<Ref<Control>> EarnedControls() const = 0;
    /// Whether he would be lost if nothing told him how to go on.
    virtual bool NeedsHint() const { return !Locked().empty(); }
    /// Where he is in the lobby, and what he has: a step that changes it has led on.
    virtual std::string Standing() const = 0;
    virtual Routine Follow(Hint hint) = 0;
    /// One step without a hint, when nothing is locked any more.
    virtual Routine PlayOn() = 0;

    void Tell(const std::string& deed);
    /// Notes a lesson that he was told.
    void Learn(const std::string& lesson) { diary.lessons.insert(lesson); }
    bool HasLearned(const std::string& lesson) const { return diary.lessons.contains(lesson); }
    void Fail(const std::string& why);
    CommanderInfo& Me() const;
    int Parts() const;
    std::string OpenPage() const;
    std::vector<std::string> Locked() const;

    const Owned<Antics> antics = Make<Antics>();
    Random chance = The<Random>().Fork(4);

private:
    /// What outlasts a start.
    struct Diary {
        double seconds = 0;
        int starts = 0, battles = 0, deeds = 0, faults = 0;
        std::deque<std::string> lastDeeds;
        std::set<std::string> lessons;
    };

    Routine Play();
    Routine GoOn();
    Routine Heed(Hint hint);
    Routine Fight();
    Routine Stray(std::vector<Deed> choice);
    Routine Watch();

    // The deeds of both games.
    Routine CloseBubbles();
    Routine Dawdle();
    Routine LookAround();
    /// Until the next start, a second tap follows each of his at the same spot.
    Routine TapTwiceFromNowOn();
    Routine TapAgain(Vec2 pixel);
    Routine StartAgain();
    Routine Surrender();
    Routine FightHisOwnWay();

    std::string Time() const;

    Diary diary;
    /// How many steps he still takes without looking at the hints.
    int stepsOfHelp = 0;
    /// Since he last saw a hint.
    double secondsAlone = 0;
    /// Since he last followed one.
    bool hasStrayed = false;
    bool tapsTwice = false, isSecondTap = false;
    /// The last hint that he followed and what he had then, and how often he has done so in vain.
    std::string heeded;
    int tries = 0;
    /// Only a scene that runs listens: the pattern of one hears nothing.
    std::optional<Console::Listener> errors;
};
