/*
 * Awaits the script and, when it throws, asks the loop to quit before passing an exception on to
 * be logged.
 */
#include "debug/OrQuit.h"

#include "engine/core/Loop.h"

Routine OrQuit(Routine script) {
    try {
        co_await script;
    } catch (const CutOff&) {
        The<Loop>().Quit();
        throw std::logic_error("The scene's script has lost somebody on whom it waited.");
    } catch (...) {
        The<Loop>().Quit();
        throw;
    }
}
