#pragma once

#include "screens/notices/FloatingNotify.h"
#include "screens/notices/NoticePool.h"

/// Lets one kind of message, such as a gain or a cost, rise from points of the world.
class FloatingNotifyPool : public NoticePool<FloatingNotify> {
public:
    /// One notice at a time, for what is said again and again on one spot: the next takes it up anew, with
    /// the sum of the amounts.
    bool gathers = false;

    void Fields(FieldVisitor& v) override;

    /// Whether the latest notice is still seen.
    bool IsShown() const { return latest && latest->GetNode().ActiveSelf(); }
    /// With the text that the template has.
    void SpawnNotify(Vec3 position) { Launch(Next(), position); }
    /// Shows "+5", "-5" or "0".
    void SpawnNotify(Vec3 position, int amount);
    /// Puts the amount into the pattern of the notice's `TextExtended`.
    void SpawnNotifyAddValue(Vec3 position, int amount);

private:
    FloatingNotify& Next();

    Ref<FloatingNotify> latest;
    int sum = 0;
};
