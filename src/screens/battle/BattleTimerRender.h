#pragma once

#include "engine/scene/OwnNode.h"

class TextExtended;
class Wording;

/// The clock of a battle, with its warning and the countdown of the last seconds.
class BattleTimerRender : public Tracked {
public:
    explicit BattleTimerRender(const Ref<Node>& pattern);

    /// "1:05" for 65 seconds, and in the last minute the seconds alone.
    void SetTime(float timeSec);
    /// For two seconds.
    void ShowTimeLeft(int sec);
    /// It stays for as many seconds as it first showed; a 0 stays for one.
    void ShowCountdown(int sec);
    void Hide();

private:
    /// A number that is shown for a while.
    struct Notice {
        Ref<Node> node;
        Ref<Wording> label;

        explicit Notice(Ref<Node> node);
        void ShowFor(int seconds) const;
        void Animate() const;
    };

    OwnNode go;
    Ref<TextExtended> labelTime;
    Notice countdown, timeLeft;
    int secLast = -1;
    int timeShown = -1;
};
