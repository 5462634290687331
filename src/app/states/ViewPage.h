#pragma once

#include "engine/scene/OwnNode.h"

class Game;

/// A page with a caption in front of a view of the world. It takes the loading screens away.
class ViewPage : public Tracked {
public:
    ViewPage(Game& game, const std::string& screenName, const std::string& viewTemplate);

    Node& Page() const { return *page; }

private:
    OwnNode view, page;
};
