/*
 * Supplies the main function of the tests and a listener that judges a run more strictly than
 * doctest alone. Console entries are collected while a case runs, printed if it fails and dropped
 * when it ends. After each pass through a case the globals are reset, and errors that nobody took
 * by then make the whole run exit with a failure.
 */
#define DOCTEST_CONFIG_IMPLEMENT_WITH_MAIN
#include <doctest/doctest.h>

#include "engine/core/Globals.h"
#include "platform/Console.h"
#include "testing/LoggedErrors.h"

#include <mutex>
#include <sanitizer/common_interface_defs.h>

namespace {

/// Holds back the warnings and errors of a case until it fails: most of them are expected there.
struct HeldLog {
    HeldLog() {
        Console::PrintFrom({});
        // A sanitizer that ends the process skips test_case_end, so the held entries have to be
        // printed from its callback.
        __sanitizer_set_death_callback([] { Own().Print(); });
    }
    static HeldLog& Own() {
        static HeldLog log;
        return log;
    }

    void Print() {
        const std::lock_guard lock(mutex);
        // Emptying the list here keeps a second Print within the same case from repeating entries.
        for (const auto& entry : std::exchange(entries, {}))
            Console::Print(entry);
    }
    void Forget() {
        const std::lock_guard lock(mutex);
        entries.clear();
    }

    std::mutex mutex;
    std::vector<Console::Entry> entries;
    // Declared last, so the mutex and the list exist before an entry can arrive and are destroyed
    // after the listener.
    const Console::Listener listener{[this](const Console::Entry& entry) {
        const std::lock_guard lock(mutex);
        if (entry.level >= Console::Level::Warning)
            entries.push_back(entry);
    }};
};

/// Resets the globals after each run through a case, and fails it for errors that it logged and did not take.
/// It also fails a run that checks nothing, as one does whose filters match no case.
struct CleanSlate final : doctest::IReporter {
    explicit CleanSlate(const doctest::ContextOptions&) {}

    void test_run_start() override { HeldLog::Own(); }
    void test_case_start(const doctest::TestCaseData& data) override { current = &data; }
    // doctest enters a case again for each further path through its subcases, so every pass is
    // swept by itself.
    void test_case_reenter(const doctest::TestCaseData&) override { Sweep(); }
    void test_case_end(const doctest::CurrentTestCaseStats& stats) override {
        Sweep();
        if (!stats.testCaseSuccess)
            HeldLog::Own().Print();
        HeldLog::Own().Forget();
    }
    void test_run_end(const doctest::TestRunStats& stats) override {
        const bool hasChecked = stats.numAsserts > 0;
        if (!hasChecked)
            std::puts("FAILED: nothing was checked. Is there a test of that name?");
        if (hasChecked && !anyUnexpected)
            return;
        // _Exit does not flush the streams, so the messages above could be lost without this. The
        // forced exit code is needed because doctest does not count the errors found by Sweep.
        std::fflush(nullptr);
        std::_Exit(EXIT_FAILURE);
    }

    void Sweep() {
        // Comes before the errors are taken, so that those logged during the reset count against
        // this case too.
        ResetGlobals();
        for (const auto& error : TakeAllErrors()) {
            std::printf("%s:%u: FAILED: \"%s\" logged an error that it did not expect:\n  %s\n",
                        current->m_file.c_str(), current->m_line, current->m_name, error.c_str());
            anyUnexpected = true;
            HeldLog::Own().Print();
        }
    }

    void report_query(const doctest::QueryData&) override {}
    void test_case_exception(const doctest::TestCaseException& failure) override {
        if (failure.is_crash)
            HeldLog::Own().Print();
    }
    void subcase_start(const doctest::SubcaseSignature&) override {}
    void subcase_end() override {}
    void log_assert(const doctest::AssertData&) override {}
    void log_message(const doctest::MessageData&) override {}
    void test_case_skipped(const doctest::TestCaseData&) override {}

    const doctest::TestCaseData* current = nullptr;
    bool anyUnexpected = false;
};

} // namespace

REGISTER_LISTENER("clean slate", 1, CleanSlate);
