/*
 * Reads the tester's scenarios from a JSON table and hands out the steps of one by its name. The
 * check given to the table looks at each step of each scenario, so that whoever runs them can rely
 * on a closing `FinishTest` and on a limit for every wait.
 */
#include "debug/tester/TesterStep.h"

#include "engine/core/EnumNames.h"
#include "engine/core/OrderedMap.h"
#include "engine/data/DataTable.h"

namespace {

using Scenarios = OrderedMap<std::string, std::vector<TesterStep>>;

const DataTable<Scenarios> scenarios("tables/tester-scenarios.json", [](const Scenarios& table) {
    for (const auto& [name, steps] : table) {
        RequireData(!steps.empty() && steps.back().kind == TesterStep::Kind::FinishTest,
                    "\"FinishTest\" at the end of " + name);
        for (const auto& step : steps) {
            const auto where = fmt::format(" in step {} of {}", step.number, name);
            RequireData(step.event.empty() || step.timeout > 0, "a \"timeout\"" + where);
            // This leans on the order of `Kind`: only the three presses come before `MakeScrTask`,
            // so only they must name an element.
            RequireData(step.kind >= TesterStep::Kind::MakeScrTask || !step.element.empty(),
                        "an \"element\"" + where);
            RequireData(step.until.empty() || !step.event.empty(), "an \"event\"" + where);
        }
    }
});

} // namespace

std::string TesterStep::Describe() const {
    if (!WaitsForAScreen())
        return fmt::format("step {}: {}", number, EnumName(kind));
    return fmt::format("step {}: {}{}{}", number, event, element.empty() ? "" : " ", element);
}

const std::vector<TesterStep>* TesterStep::OfScenario(const std::string& name) {
    return scenarios->Find(name);
}
