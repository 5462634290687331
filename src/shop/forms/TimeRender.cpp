/*
 * Writes the time left into a label, in one unit or as a clock. Both forms share one cached time,
 * which is compared before writing, so equal times cost no new text.
 */
#include "shop/forms/TimeRender.h"

#include "engine/scene/Node.h"

COMPONENT(TimeRender, textComp)

void TimeRender::Setup(TimeSpan leftTime) {
    if (!IsToWrite(leftTime))
        return;
    // With 1 day and 5 hours left this gives "1" and the day's word; with 45 seconds left, 0
    // minutes.
    const auto [count, unit] = leftTime.Days()    ? std::pair(leftTime.Days(), "Day")
                               : leftTime.Hours() ? std::pair(leftTime.Hours(), "Hourshort")
                                                  : std::pair(leftTime.Minutes(), "Minutshort");
    textComp->SetText(fmt::format("{} {}", std::abs(count), Localized(unit)));
}

void TimeRender::Setup(DateTime timeStart, int totalDurationInSeconds) {
    if (timeStart == cachetimeStart && totalDurationInSeconds == cachetotalDurationInSeconds)
        return;
    cachetimeStart = timeStart;
    cachetotalDurationInSeconds = totalDurationInSeconds;
    const auto end = timeStart + TimeSpan::FromSeconds(totalDurationInSeconds);
    // Once the end has passed, the time left stays at zero instead of turning negative.
    Setup(std::max(end - The<Clock>().UtcNow(), TimeSpan()));
}

void TimeRender::SetupHoursMinutesSeconds(TimeSpan leftTime) {
    if (IsToWrite(leftTime))
        textComp->SetText(HoursMinutesSeconds(leftTime));
}

std::string TimeRender::HoursMinutesSeconds(TimeSpan time) {
    return fmt::format("{:02}:{:02}:{:02}", std::abs(time.Hours()), std::abs(time.Minutes()),
                       std::abs(time.Seconds()));
}
