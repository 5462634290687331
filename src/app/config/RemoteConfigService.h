#pragma once

#include "engine/core/OrderedMap.h"
#include "platform/time/DateTime.h"

#include <functional>
#include <string>

/// Where fresh tuning values come from. A desktop has no such service: it answers at once, with nothing new.
class RemoteConfigService {
public:
    using Values = OrderedMap<std::string, std::string>;

    struct Answer {
        enum class Status { Success, Canceled, Failed, Throttled, Pending };

        Status status = Status::Success;
        Values values;
        DateTime throttledUntil;
    };

    virtual ~RemoteConfigService() = default;

    /// Values younger than `cacheExpiry` need not be fetched again. Answers on the main thread.
    virtual void Fetch(TimeSpan /*cacheExpiry*/, const std::function<void(const Answer&)>& answer) {
        answer({});
    }
};
