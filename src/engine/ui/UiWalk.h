#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/Height.h"

/// A node of the interface that is switched on, with what its ancestors do to it.
struct ShownNode {
    RectTransform* rect = nullptr;
    const Canvas* page = nullptr;
    float alpha = 1;
    Rect clip = Rect::Everything(); ///< In pixels.
    Heights height = Heights::page;
    bool takesPointer = true;

    Node& GetNode() const { return rect->GetNode(); }
};

/// All of the interface from back to front. Not to be held across a callback.
std::vector<ShownNode> WalkInterface();
