/*
 * Switches on the first `pieces` children, and touches them only when the number changes.
 */
#include "settlement/buildings/GoodsPile.h"

#include "engine/scene/Node.h"

REGISTER_COMPONENT(GoodsPile);

void GoodsPile::Show(int pieces) {
    if (std::exchange(shown, pieces) != pieces)
        for (Node& piece : GetNode().Children())
            piece.SetActive(pieces-- > 0);
}
