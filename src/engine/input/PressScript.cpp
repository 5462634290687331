/*
 * Works through a queue of captions in a coroutine: a caption leaves the front once its press is
 * over, and a frame passes before the next.
 */
#include "engine/input/PressScript.h"

#include "engine/input/ScriptedFinger.h"
#include "engine/time/Waits.h"

PressScript::PressScript(const std::vector<std::string>& captions)
    : remaining(captions.begin(), captions.end()), task(StartTask(PressAll())) {}

Routine PressScript::PressAll() {
    while (!remaining.empty()) {
        co_await ScriptedFinger::Press(remaining.front());
        remaining.pop_front();
        co_await NextFrame();
    }
}
