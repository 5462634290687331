/*
 * Checks the parts that touch the desktop: locale, addresses, helper programs and notifications.
 * Real programs are started in temporary folders, and since the launcher does not wait for them,
 * the tests poll for the files they leave. The schedule of notifications is tested with files in
 * memory and times passed in by hand, so it needs no waiting.
 */
#include <doctest/doctest.h>

#include "platform/device/LinuxDevice.h"
#include "platform/device/Notifications.h"
#include "platform/device/UrlOpener.h"
#include "platform/storage/DiskFiles.h"
#include "platform/storage/MemoryFiles.h"
#include "platform/time/SystemTime.h"
#include "testing/TemporaryFolder.h"

#include <filesystem>
#include <fstream>

TEST_CASE("the system language comes from the locale") {
    for (auto [locale, language] :
         {std::pair{"uk_UA.UTF-8", "uk"}, {"de:en", "de"}, {"C.UTF-8", "en"}, {"kok_IN", "kok"}})
        CHECK(LinuxDevice::LanguageOfLocale(locale) == language);
}

TEST_CASE("only pages and mail drafts are opened, and a name cannot add to a draft") {
    RecordingUrlOpener opener;
    // Nothing, an option, a path and a local file: none of them is a page or a draft.
    for (auto url : {"", "--help", "/usr/bin/xterm", "file:///etc/passwd"})
        CHECK(!opener.Open(url));
    // Were the & not encoded, the name would end the subject and add a field for another
    // recipient.
    opener.OpenMail("help@example.org", "Eve&bcc=eve", "id 1");
    CHECK(opener.opened ==
          std::vector<std::string>{"mailto:help@example.org?subject=Eve%26bcc%3Deve&body=id%201"});
}

TEST_CASE("a program gets its arguments as they are") {
    TemporaryFolder folder;
    const DiskFiles files(folder.Path());
    // A shell would split this at the blank and the semicolon and run what is in the brackets. One
    // file with exactly this name shows that none took part.
    const std::string name = "a b; $(c)";
    Launcher launcher;
    CHECK(!launcher.Start({"no-such-program"}));
    REQUIRE(launcher.Start({"touch", folder.Path() + "/" + name}));
    // The loop ends as soon as the file is there; the number of turns only limits how long a
    // failure takes.
    for (int turn = 0; turn < 2000 && files.List().empty(); ++turn)
        SystemTime::Sleep(0.005);
    CHECK(files.List() == std::vector{name});
}

TEST_CASE("a notification goes to the desktop's notifier, whose options a title cannot add to") {
    TemporaryFolder folder;
    const std::string program = folder.Path() + "/notify-send";
    // The script writes to a side file and then renames it, so the file that the test waits for is
    // complete once it exists.
    std::ofstream(program) << "#!/bin/sh\nprintf '%s|' \"$@\" >\"$0.part\" && mv \"$0.part\" \"$0.heard\"\n";
    std::filesystem::permissions(program, std::filesystem::perms::owner_all);

    // Copied, since `setenv` may change the text that `getenv` points to.
    const std::string path = std::getenv("PATH");
    // The folder comes first, so the script is found before an installed notifier.
    setenv("PATH", (folder.Path() + ":" + path).c_str(), true);
    DesktopNotifier().Show({.title = "--help", .body = "The chest is full"},
                           {.importance = NotificationChannel::Importance::Low});
    setenv("PATH", path.c_str(), true);

    for (int turn = 0; turn < 2000 && !std::filesystem::exists(program + ".heard"); ++turn)
        SystemTime::Sleep(0.005);
    std::string heard;
    std::getline(std::ifstream(program + ".heard"), heard);
    // A bar follows each argument, which shows that the title arrived whole and behind the `--`.
    CHECK(heard == "--urgency|low|--|--help|The chest is full|");
}

TEST_CASE("notifications outlive a restart and show once, but not those that were missed") {
    MemoryFiles files;
    RecordingNotifier notifier;
    const auto hour = [](int count) {
        return DateTime::FromParts(2026, 3, 1, count, 0, 0, DateTime::Kind::Utc);
    };
    Notifications before(files, notifier, hour(0));
    before.Schedule({.id = 1, .title = "replaced", .fireTime = hour(3)});
    before.Schedule({.id = 1, .title = "late", .fireTime = hour(9)});
    before.Schedule({.id = 2, .title = "missed", .fireTime = hour(1)});
    before.Schedule({.id = 3, .title = "cancelled", .fireTime = hour(4)});
    before.Schedule({.id = 4, .title = "chest", .fireTime = hour(5)});
    before.Cancel(3);

    // A second object on the same files plays the restart. It is 2:00, so what was due at 1:00 is
    // dropped.
    Notifications after(files, notifier, hour(2));
    // At 5:00 the chest is due to the moment and is shown; at 6:00 it is already gone.
    after.ShowDue(hour(5));
    after.ShowDue(hour(6));
    REQUIRE(notifier.shown.size() == 1);
    CHECK(notifier.shown[0].title == "chest");
    REQUIRE(after.Pending().size() == 1);
    CHECK(after.Pending()[0].title == "late");

    // The machine slept until then.
    after.ShowDue(hour(12));
    // What was due at 9:00 is three hours late, so it leaves the list without being shown.
    CHECK(notifier.shown.size() == 1);
    CHECK(after.Pending().empty());
}
