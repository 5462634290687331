#pragma once

#include "screens/notices/FloatingNotify.h"
#include "screens/notices/NoticePool.h"

/// Lets one kind of message, such as a gain or a cost, rise from points of the world.
class FloatingNotifyPool : public NoticePool<FloatingNotify> {
public:
    void Fields(FieldVisitor& v) override;

    /// With the text that the template has.
    void SpawnNotify(Vec3 position) { Launch(Take(), position); }
    /// Shows "+5", "-5" or "0".
    void SpawnNotify(Vec3 position, int amount);
    /// Puts the amount into the pattern of the notice's `TextExtended`.
    void SpawnNotifyAddValue(Vec3 position, int amount);
};
