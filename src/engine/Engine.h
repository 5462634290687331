#pragma once

#include <cstdint>

/// One run of the engine. Whatever `The` makes while it lives ends with it. Its devices are provided next:
/// see `Devices.h` and `MachineServices.h`.
class Engine {
public:
    explicit Engine(uint64_t seed);
    Engine(const Engine&) = delete;
    Engine& operator=(const Engine&) = delete;
    ~Engine();
};
