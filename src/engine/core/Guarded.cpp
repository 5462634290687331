/*
 * Logs the exception in flight by its kind: `CutOff` is silent, and so is `Absent` once its owner
 * has ended.
 */
#include "engine/core/Guarded.h"

#include "engine/core/Ref.h"
#include "platform/Console.h"

void ReportFailure(const Tracked* owner, bool ownerEnded) {
    const auto report = [owner](const char* what) {
        Console::Write({Console::Level::Exception, what, owner ? owner->Describe() : ""});
    };
    try {
        // Needs an exception in flight; without one, this ends the program.
        throw;
    } catch (const CutOff&) {
    } catch (const Absent& absent) {
        if (!ownerEnded)
            report(absent.what());
    } catch (const std::exception& error) {
        report(error.what());
    } catch (...) {
        report("unknown exception");
    }
}
