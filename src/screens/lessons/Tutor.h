#pragma once

#include "engine/scene/Component.h"
#include "screens/lessons/TutorialStep.h"
#include "screens/turns/Turn.h"

#include <optional>
#include <set>

class TipBase;

/// Tells a new player what to do next, as things stand at that moment. A page derives its tutorial from it.
class Tutor : public Component {
protected:
    explicit Tutor(Page page) : page(page) {}

    /// From now on it tells the first of these steps that is open and was not told.
    void Teach(std::vector<TutorialStep> next);
    void Stop();
    /// Whether it can be done now and is not done yet, and its tip, if it has one, can be followed.
    bool IsOpen(const TutorialStep& step) const;
    /// The number of the step that it would tell now.
    std::optional<size_t> Next() const;

    /// What holds for all steps of the page.
    virtual bool CanBeFollowed(const TipBase& tip) const = 0;
    /// Whether a player who is not told would be lost. Then a tip stays until its step is done, and comes
    /// again.
    virtual bool IsNeeded() const = 0;

private:
    Routine Look();
    Routine Tell(size_t number);

    const Page page;
    std::vector<TutorialStep> steps;
    std::set<size_t> told; ///< Those that have been open ever since.
    Ref<TipBase> lastTip;
};
