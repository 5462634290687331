#pragma once

#include "settlement/rewards/LockedTimeItemRender.h"

/// Locks a button for a span of time, which goes on running while the game is closed.
class LockedTimeItem : public Tracked {
public:
    /// What is stored of a lock: the local time, and the seconds that were left then.
    struct TimeStemp {
        int year = 0, mounth = 0, day = 0, hour = 0, minute = 0, sec = 0;
        int leftSec = 0;

        /// Throws `std::out_of_range` for a date that does not exist.
        DateTime Read() const { return DateTime::FromParts(year, mounth, day, hour, minute, sec); }
        void Write(DateTime time);

        FIELDS(year, mounth, day, hour, minute, sec, leftSec)
    };

    /// Adds one to the gold videos watched since the last victory.
    static void CountVideo();

    /// The button ends with the lock. `keyTimeLock` names the setting that holds the record.
    explicit LockedTimeItem(const Ref<Node>& locked, std::string keyTimeLock = "TimeLocked");

    /// Whether the owner offers the button, once no time is left.
    bool IsUnlock() const { return isUnlock; }
    void Unlock(bool open);
    int SecondsLeft() const { return timeSpan; }

    /// Goes on with a stored lock. Without one, a count that it has not seen last starts a new lock.
    void RunTimer(int totalWinFights, int countUnlocks, bool payer);
    /// Goes on with a stored lock. Without one it locks for three hours; a record that has run out stays
    /// until the owner deletes it.
    void RunTimer();
    void Run(int leftSec);

    /// The seconds of a new lock: the more videos since the last victory, the longer.
    static int NextTimeLocked(int totalWinFights, int countUnlocks, bool payer);

private:
    Routine Countdown();
    bool IsCounting() const { return timer && timer->Running(); }
    /// The seconds left by the stored record. Nothing where there is none; a broken one is deleted.
    std::optional<double> StoredSecondsLeft() const;

    LockedTimeItemRender render;
    std::string keyTimeLock;
    Task timer;
    bool isUnlock = false;
    int countUnlocksItemFromLastFight;
    int timeSpan = 0;
};
