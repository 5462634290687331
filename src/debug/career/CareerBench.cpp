/*
 * Runs a career from a scene: Start launches it, and the end of its routine brings the report.
 */
#include "debug/career/Career.h"
#include "engine/core/Loop.h"
#include "engine/scene/Component.h"

/// Plays a career, prints the profile that it ends with, and quits.
class CareerBench : public Component {
public:
    int fights = 100;
    int fightsBetweenErrands = 10;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        // At least 1, because Play divides by it. Reporting waits for the end, since there is no
        // profile at the beginning.
        Run(career.Play(fights, std::max(fightsBetweenErrands, 1)))->onFinished.Add(*this, [this](bool) {
            Report();
        });
    }

private:
    void Report() const {
        fmt::print("{}\n", ToJson(career.Profile(), Dialect::General, Json::Layout::Indented));
        The<Loop>().Quit();
    }

    Career career;
};

COMPONENT(CareerBench, fights, fightsBetweenErrands)
