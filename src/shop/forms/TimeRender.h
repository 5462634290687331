#pragma once

#include "engine/scene/Component.h"
#include "engine/text/Wording.h"

/// Shows how much time is left. It writes only when that has changed, and begins as if none were left.
class TimeRender : public Component {
public:
    Ref<Wording> textComp;

    void Fields(FieldVisitor& v) override;

    /// In the largest unit of which a whole one is left: days, hours or minutes.
    void Setup(TimeSpan leftTime);
    /// The same up to that many seconds after a moment in UTC.
    void Setup(DateTime timeStart, int totalDurationInSeconds);
    void SetupHoursMinutesSeconds(TimeSpan leftTime);

    /// "02:03:04". Whole days are dropped.
    static std::string HoursMinutesSeconds(TimeSpan time);

private:
    bool IsToWrite(TimeSpan leftTime) {
        return std::exchange(cacheLeftTime, leftTime) != leftTime && textComp;
    }

    DateTime cachetimeStart;
    int cachetotalDurationInSeconds = 0;
    TimeSpan cacheLeftTime;
};
