#pragma once

#include <string>
#include <vector>

/// The birds and the music of a base page, and the sounds that wait until the page is heard again.
class BaseSounds {
public:
    BaseSounds() = default;
    BaseSounds(const BaseSounds&) = delete;
    ~BaseSounds();

    /// Switching on also plays what has been waiting.
    void Switch(bool next);
    /// Lost while the sound is off.
    void Play(const std::string& name) const;
    /// Waits while the sound is off.
    void PlayOrQueue(const std::string& name);

private:
    bool on = false;
    std::vector<std::string> waiting;
};
