#include "platform/device/StopSignal.h"

#include <atomic>
#include <csignal>
#include <cstdio>
#include <unistd.h>

namespace {

constexpr int signals[] = {SIGINT, SIGTERM, SIGHUP};
/// A program that hangs cannot answer; the alarm ends it.
constexpr unsigned secondsToAnswer = 10;

std::atomic<int> received = 0;

void Note(int signal) {
    if (received.exchange(signal) == 0)
        alarm(secondsToAnswer);
}

void Handle(void (*handler)(int)) {
    for (const int signal : signals)
        if (std::signal(signal, handler) == SIG_IGN) // whoever started us wants it so
            std::signal(signal, SIG_IGN);
}

} // namespace

StopSignal::StopSignal() {
    Handle(Note);
}

StopSignal::~StopSignal() {
    Handle(SIG_DFL);
    if (!Came())
        return;
    std::fflush(nullptr);
    std::raise(received);
}

bool StopSignal::Came() {
    return received != 0;
}
