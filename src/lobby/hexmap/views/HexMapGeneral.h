#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/text/Localization.h"
#include "engine/text/Wording.h"

namespace Orvik::Hexmap {

/// The red king, who slides in at the upper edge and says what his side is about to do.
class HexMapGeneral : public Component {
public:
    struct Message {
        int id = 0;
        NameIn<Localization> text;
        FIELDS(id, text)
    };

    std::vector<Message> messages;
    Ref<ClipPlayer> animationComp;
    Ref<Wording> messageText;
    std::vector<Ref<Node>> whatMakesWay; ///< Is not shown while he is.

    void Fields(FieldVisitor& v) override;
    void OnDisable() override { ClearTheWay(false); }

    void Show();
    /// He slides out, and his node stays active.
    void Hide();
    /// An id without a message does nothing.
    void DisplayMessage(int id);

private:
    void ClearTheWay(bool clear);
};

} // namespace Orvik::Hexmap
