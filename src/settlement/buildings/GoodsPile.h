#pragma once

#include "engine/scene/Component.h"

/// A heap that grows and shrinks with a stock. Its pieces are the children of its node, in the order of
/// filling.
class GoodsPile : public Component {
public:
    /// Shows that many pieces, as far as it has them.
    void Show(int pieces);

private:
    int shown = -1;
};
