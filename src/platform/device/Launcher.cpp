#include "platform/device/Launcher.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

bool Launcher::Start(std::vector<std::string> arguments) {
    std::erase_if(children, [](int child) { return waitpid(child, nullptr, WNOHANG) != 0; });

    std::vector<char*> pointers;
    for (auto& argument : arguments)
        pointers.push_back(argument.data());
    pointers.push_back(nullptr);

    // In a session of its own, a browser outlives the terminal that the game was started from.
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSID);
    pid_t child = 0;
    const bool started =
        posix_spawnp(&child, pointers[0], nullptr, &attributes, pointers.data(), environ) == 0;
    posix_spawnattr_destroy(&attributes);
    if (started)
        children.push_back(child);
    return started;
}
