#pragma once

#include "engine/ui/controls/Control.h"

/// A finger that a script moves. All it does goes through `Input`, so it can do only what a player could.
namespace ScriptedFinger {

void Down(Vec2 pixel);
void MoveTo(Vec2 pixel);
/// Unlike a mouse, the finger then points at nothing.
void Up(Vec2 pixel);

// These are over when the game has felt the finger lift.
Routine Click(Vec2 pixel);
Routine Drag(Vec2 from, Vec2 to, double unscaledSeconds = 0.3);
/// Waits until a control or debug button of that caption (see `Find`) can be reached, and until it has felt
/// the click: it may be moving, or be covered in the next frame.
Routine Press(std::string caption);
/// The same for a control at hand; gives up where that is destroyed.
Routine Press(Ref<Control> control);

/// The middle of a rectangle of the interface, or where the main camera sees a node of the world.
Vec2 PixelOf(Node& node);

/// A control that can be used, and a pixel at which nothing covers it.
struct Reachable {
    Ref<Control> control;
    Vec2 pixel{0};
};

/// By a text that it shows or, failing that, by the name of its node. "Buy#2" is the second such in reach.
std::optional<Reachable> Find(const std::string& caption);
std::optional<Reachable> Find(const Ref<Control>& control);
bool CanPress(const std::string& caption);
/// All controls in reach, from back to front.
std::vector<Reachable> FindAll();
/// Their paths.
std::vector<std::string> InReach();

} // namespace ScriptedFinger
