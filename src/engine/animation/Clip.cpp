/*
 * Finds the events between two times by walking through the rounds of the loop in the direction of
 * play, so that the texts come out in the order in which they are passed.
 */
#include "engine/animation/Clip.h"

#include "engine/core/Math.h"

void Clip::CollectEvents(double from, double to, bool looping, bool atStart,
                         std::vector<std::string_view>& texts) const {
    if (events.empty())
        return;
    // Mirrored when it runs backwards; a moment counts as passed a hair early, as sums of steps are rounded.
    const int direction = to < from ? -1 : 1;
    constexpr double slack = 1e-6;
    const double after = from * direction + (atStart ? -slack : slack), upTo = to * direction + slack;
    const auto roundOf = [&](double time) {
        return looping && length > 0 ? Math::FloorToInt(time / length) : 0;
    };

    const int last = roundOf(upTo * direction);
    for (int round = roundOf(from); round * direction <= last * direction; round += direction) {
        for (size_t i = 0; i < events.size(); ++i) {
            const auto& event = events[direction > 0 ? i : events.size() - 1 - i];
            // In a loop of 2 s with an event at 0.5, going from 1.9 to 2.6 visits rounds 0 and 1:
            // 0.5 lies behind, 2.5 is reported.
            const double moment = (static_cast<double>(length) * round + event.time) * direction;
            if (moment > after && moment <= upTo)
                texts.push_back(event.text);
        }
    }
}
