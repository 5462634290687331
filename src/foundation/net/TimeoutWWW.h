#pragma once

#include "engine/time/Routine.h"
#include "platform/web/Web.h"

#include <limits>

/// One try of a web request, sent when it is made. A routine can await it; the wait ends with the answer, or
/// when more game time than `timeout` has been spent waiting.
class TimeoutWWW final : public Wait {
public:
    static constexpr float never = std::numeric_limits<float>::infinity();

    float timeout = never;
    float elapsedTime = 0;
    bool timedOut = false;

    explicit TimeoutWWW(WebRequest request, float timeout = never);

    void Setup(float seconds);
    bool Ready() override;

    const std::shared_ptr<WebCall>& Call() const { return call; }
    bool Succeeded() const { return call->IsDone() && call->Answer().error.empty(); }

private:
    std::shared_ptr<WebCall> call;
};
