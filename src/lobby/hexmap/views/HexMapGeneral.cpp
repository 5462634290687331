/*
 * Switches the figure's node on and plays its clips for coming, going and speaking. The nodes in
 * `whatMakesWay` are off from Show until Hide, and OnDisable brings them back too if Hide was
 * never called.
 */
#include "lobby/hexmap/views/HexMapGeneral.h"

#include "engine/core/Find.h"
#include "engine/scene/Node.h"

namespace Orvik::Hexmap {

COMPONENT(HexMapGeneral, messages, animationComp, messageText, whatMakesWay)

void HexMapGeneral::Show() {
    GetNode().SetActive(true);
    ClearTheWay(true);
    animationComp->Restart("GeneralShow");
    // Applies the clip's first pose at once.
    animationComp->Sample("GeneralShow", 0);
}

void HexMapGeneral::Hide() {
    animationComp->Play("GeneralHide");
    ClearTheWay(false);
}

void HexMapGeneral::DisplayMessage(int id) {
    const auto* message = FindBy(messages, &Message::id, id);
    if (!message)
        return;
    messageText->SetKey(message->text);
    animationComp->Restart("GeneralMessage");
}

void HexMapGeneral::ClearTheWay(bool clear) {
    for (const auto& node : whatMakesWay)
        node->SetActive(!clear);
}

} // namespace Orvik::Hexmap
