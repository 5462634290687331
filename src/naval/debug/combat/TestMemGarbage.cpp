#include "engine/UnusedAssets.h"

#include "engine/scene/OwnNode.h"
#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"
#include "platform/Console.h"

namespace Tessaron {

/// Puts up ten copies of a template, takes them away again, and gives the memory back.
class TestMemGarbage : public Component {
public:
    Required<Node> modelRoot;

    void Fields(FieldVisitor& v) override;
    void Start() override { Run(Churn()); }

private:
    Routine Churn() {
        constexpr size_t copies = 10;
        std::vector<OwnNode> instance;
        while (instance.size() < copies)
            instance.emplace_back(Instantiate(modelRoot));
        co_await GameSeconds(1);
        instance.clear();
        co_await UnloadUnusedAssets()->WaitFinished();
        Console::Info("Done");
    }
};

COMPONENT(TestMemGarbage, modelRoot)

} // namespace Tessaron
