#pragma once

#include "screens/notices/FloatingAnimNotify.h"
#include "screens/notices/NoticePool.h"

/// Lets animated notices, such as damage numbers, rise from points of the world.
class FloatingAnimNotifyPool : public NoticePool<FloatingAnimNotify> {
public:
    void Fields(FieldVisitor& v) override;

    void SpawnNotifyAnim(Vec3 position) { Launch(Take(), position); }
    /// A notice with a `TextExtended` puts the text into its pattern.
    void SpawnNotifyAnim(Vec3 position, const std::string& text);
};
