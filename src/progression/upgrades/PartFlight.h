#pragma once

#include "engine/core/Ref.h"

#include <functional>

class Image;
class Node;

/// Carries the picture of a part to where it is put, and shrinks it on the way. Only one flies at a time.
class PartFlight : public Tracked {
public:
    /// `flyPart` lies over both ends of the flight.
    PartFlight(Ref<Image> flyPart, float seconds) : flyPart(std::move(flyPart)), seconds(seconds) {}

    /// Answers false, and does nothing, while another is in flight.
    bool Fly(Image& from, const Node& to, std::function<void()> onArrival);

private:
    Ref<Image> flyPart;
    float seconds;
    bool flying = false;
};
