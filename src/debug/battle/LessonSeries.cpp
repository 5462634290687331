/*
 * Runs through every combination of lesson, manner and pace, one after the other, and then quits:
 * three manners at four paces make 24 rounds. Each round plays on its own copy of the bench's
 * node, so nothing carries over from the copy before.
 */
#include "debug/OrQuit.h"
#include "debug/battle/BattleTroopsModeTest.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Loop.h"
#include "engine/scene/Templates.h"

/// Lets players of every pace and manner play both lessons once, and prints a line for each.
/// `tools/lesson-series` reads them.
class LessonSeries : public Component {
public:
    struct Manner {
        std::string name;
        ScriptedCommander::Habits habits;
        FIELDS(name, habits)
    };

    Required<BattleTroopsModeTest> bench;
    std::vector<float> paces;
    std::vector<Manner> manners;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(OrQuit(PlayAll())); }

private:
    Routine PlayAll() {
        for (int lesson = 1; lesson <= 2; ++lesson)
            for (Manner manner : manners)
                for (const float pace : paces) {
                    // Changes the loop's own copy, so the manners stay as the scene gave them.
                    manner.habits.secondsPerAction = pace;
                    co_await PlayOne(lesson, manner);
                }
        The<Loop>().Quit();
    }

    Routine PlayOne(int lesson, Manner manner) {
        // Owned by this routine, and gone when it ends, before the next round makes its copy.
        const OwnNode field = Instantiate(bench->GetNode());
        const auto played = field->Get<BattleTroopsModeTest>();
        played->tutorialStage = lesson;
        played->lessonAsInGame = true;
        played->playsItselfUnseen = false;
        co_await Until([&] { return static_cast<bool>(played->mode); });

        const auto commander = Make<ScriptedCommander>(manner.habits);
        co_await commander->Play(played->mode);
        // The result is read after the commander has finished. A fight begun at 12.0 on the clock
        // and over at 75.5 prints 63.5.
        fmt::print("lesson {} {} {}: {} {:.1f}\n", lesson, manner.name, manner.habits.secondsPerAction,
                   EnumName(played->result.verdict), The<Clock>().Time() - played->result.timeStartFight);
    }
};

COMPONENT(LessonSeries, bench, paces, manners)
