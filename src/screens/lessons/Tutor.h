#pragma once

#include "engine/scene/Component.h"
#include "screens/lessons/TutorialStep.h"
#include "screens/turns/Turn.h"

class TipBase;

/// Tells a new player what to do next, as things stand at that moment. A page derives its tutorial from it.
class Tutor : public Component {
protected:
    explicit Tutor(Page page) : page(page) {}

    /// From now on it tells the first of these steps that is open and was not told.
    void Teach(std::vector<TutorialStep> next);
    void Stop();
    /// Whether it has a tip, can be done now, and is not done yet.
    bool IsOpen(const TutorialStep& step) const;
    /// Whether it would tell something now, or does so.
    bool HasNext() const;

    /// What holds for all steps of the page.
    virtual bool CanBeFollowed(const TipBase& tip) const = 0;
    /// Whether a player who is not told would be lost. Then a tip stays until its step is done, and comes
    /// again.
    virtual bool IsNeeded() const = 0;

private:
    Routine Look();
    /// Gets the steps without a tip over that stand before the next to tell. Null if there is none now.
    const TutorialStep* Next();
    /// The first step that has no tip, or is open and was not told.
    std::vector<TutorialStep>::const_iterator FirstLeft() const;
    Routine Tell(TutorialStep step);

    const Page page;
    std::vector<TutorialStep> steps;
    Ref<TipBase> lastTip;
    std::set<std::string> told; ///< The tips of steps that have been open ever since.
};
