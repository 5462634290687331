#include "shop/rewards/RewardMaster.h"

#include "engine/paint/Label.h"
#include "engine/scene/OwnNode.h"
#include "engine/time/Next.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/forms/Form.h"

Routine RewardMaster::ShowGold(Ref<Node> pattern, int amountGold, std::function<void()> onUpdateResource,
                               bool autoclose) {
    const OwnNode window = Form::Create(pattern, "Canvas");
    window->Find("Amount")->Get<Label>()->SetText(std::to_string(amountGold));
    if (autoclose)
        window->DestroyIn(7);
    co_await Next(window->Find("Ok")->Get<Button>()->onClick);
    if (onUpdateResource)
        onUpdateResource();
}
