#include "engine/Engine.h"

#include "engine/core/Loop.h"
#include "engine/core/Random.h"
#include "engine/scene/Scene.h"
#include "platform/Heap.h"

Engine::Engine(uint64_t seed) {
    KeepFreedMemory();
    ResetGlobals();
    The<Clock>();
    The<Loop>();
    Provide<Random>(seed);
    The<Scene>();
}

// The scene goes while every service is still there, and what its farewells save is still written.
Engine::~Engine() {
    auto& loop = The<Loop>();
    loop.Rest(false); // or what a rest has brought would be lost to who never came back from it
    loop.onQuit.Raise();
    loop.On(Phase::EndOfFrame).Raise(); // a save asks the scene what to write
    The<Scene>().Clear();
    FreeEnded();
    loop.On(Phase::EndOfFrame).Raise();
    loop.On(Phase::Save).Raise();
    ResetGlobals();
}
