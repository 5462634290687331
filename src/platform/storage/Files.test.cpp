/*
 * Tests `Files` through both of its stores: the memory store for what is cached and counted, and
 * real temporary folders for recovery, failures, locks and rights. Several tests open a second
 * `DiskFiles` on the same folder, because the first would answer from its waiting changes instead
 * of the disk. Failures are provoked with a directory standing where a file should go, an
 * overridden `Store`, or rights taken away. Many blocks end without a commit on purpose, since the
 * destructor makes the last one.
 */
#include <doctest/doctest.h>

#include "platform/storage/DiskFiles.h"
#include "platform/storage/MemoryFiles.h"
#include "testing/LoggedErrors.h"
#include "testing/TemporaryFolder.h"

#include <sys/stat.h>
#include <unistd.h>

using Names = std::vector<std::string>;

namespace {

/// Rights do not bind the administrator, so a test that runs as one gives that up for a while.
struct OrdinaryUser {
    static constexpr uid_t nobody = 65534;
    const uid_t before = geteuid();

    // The inner brackets are needed because doctest cannot take a bare `||` apart. The rights are
    // changed only for the administrator.
    OrdinaryUser() { REQUIRE((before != 0 || seteuid(nobody) == 0)); }
    ~OrdinaryUser() { std::ignore = seteuid(before); }
};

} // namespace

TEST_CASE("the changes of a frame can be read at once and are written once") {
    MemoryFiles files;
    files.Write("/map_1.info", "first");
    files.Write("map_1.info", "second");
    files.Write("gone", "soon");
    files.Delete("gone");
    CHECK(files.Read("/map_1.info") == "second");
    CHECK(files.List() == Names{"map_1.info"});
    CHECK(files.disk->files.empty());
    files.Commit();
    files.Commit();
    // Both spellings of the name share one entry, so only `second` is stored. `gone` was never on
    // the disk and causes no write, and the second commit finds nothing new.
    CHECK(files.disk->writes == 1);
    CHECK(files.disk->files.at("map_1.info") == "second");
}

TEST_CASE("files on the disk outlive the run, and damaged ones are all kept") {
    TemporaryFolder temporary;
    const auto folder = temporary.Path() + "/not/yet";
    // These 40,003 bytes exceed two blocks of 16,384, so reading takes several rounds, and the
    // zero bytes would expose any handling as a C string.
    const std::string bytes = std::string(40'000, '\0') + "end";
    {
        DiskFiles files(folder);
        CHECK(!files.Read("save"));
        // The first round leaves `save.damaged`; the second finds that name taken and uses
        // `save.damaged2`.
        for (auto broken : {"one", "two"}) {
            files.Write("save", broken);
            files.Commit();
            files.KeepAside("save");
            CHECK(!files.Exists("save"));
        }
        files.Write("map_1", "a");
        files.Write("map_2", "b");
        files.Commit();
        // Neither these deletions nor the write after them are committed here: leaving the block
        // has to do it.
        files.DeleteAll("/map_");
        files.Write("save", bytes);
    }
    DiskFiles files(folder);
    CHECK(files.List() == Names{"save", "save.damaged", "save.damaged2"});
    CHECK(files.Read("save") == bytes);
    CHECK(files.Read("save.damaged") == "one");
}

// With both variables unset, the home folder must come from the user database. Their values are
// put back at the end, because later tests run in the same process.
TEST_CASE("without HOME the saves are still at home, and not below the present folder") {
    const char* variables[] = {"HOME", "XDG_DATA_HOME"};
    std::optional<std::string> before[2];
    for (int i = 0; i < 2; ++i) {
        if (const char* value = std::getenv(variables[i]))
            before[i] = value;
        unsetenv(variables[i]);
    }
    CHECK(DiskFiles::DefaultFolder().starts_with('/'));
    for (int i = 0; i < 2; ++i)
        if (before[i])
            setenv(variables[i], before[i]->c_str(), true);
}

TEST_CASE("wherever a commit is cut short, the next start finds all of it or none") {
    /// Copies its folder after each step, as a kill would leave it.
    struct Watched : DiskFiles {
        std::string root;
        int copies = 0;

        explicit Watched(const std::string& root) : DiskFiles(root + "/game"), root(root) {}
        // Each copy gets the next number as its name, so the numbers follow the order of the
        // steps.
        void Copy() { std::filesystem::copy(root + "/game", root + "/" + std::to_string(copies++)); }
        void Store(const std::string& name, const std::string& content) override {
            DiskFiles::Store(name, content);
            Copy();
        }
        void PutInPlace(const std::string& name) override {
            DiskFiles::PutInPlace(name);
            Copy();
        }
    };
    TemporaryFolder folder;
    Watched files(folder.Path());
    for (const char* content : {"1", "2"}) {
        files.Write("map", content);
        files.Write("user", content);
        files.Commit();
    }

    Names found;
    for (int copy = 0; copy < files.copies; ++copy) {
        DiskFiles next(folder.Path() + "/" + std::to_string(copy));
        next.Claim();
        found.push_back(next.Read("map").value_or("-") + next.Read("user").value_or("-"));
    }
    // Each commit makes four copies. After the two `Store` steps there is no seal yet, so recovery
    // drops the ready files and the old state remains: `--` at first, `11` in the second commit.
    // After the first `PutInPlace` the seal is there, so recovery also moves `user` into place and
    // both files are new.
    CHECK(found == Names{"--", "--", "11", "11", "11", "11", "22", "22"});
    // What was left half done must not ride along with a later commit.
    CHECK(std::filesystem::is_empty(folder.Path() + "/1"));
}

TEST_CASE("where the disk has no room for one file of a commit, the others stay as they were") {
    struct NearlyFull : DiskFiles {
        using DiskFiles::DiskFiles;
        size_t room = 3;
        void Store(const std::string& name, const std::string& content) override {
            if (content.size() > room)
                throw FileError("No space left on device");
            DiskFiles::Store(name, content);
        }
    };
    TemporaryFolder folder;
    // A fresh object has no waiting changes, so this shows what really lies in the folder, with a
    // dash for a missing file.
    const auto onDisk = [&] {
        const DiskFiles next(folder.Path());
        return next.Read("map").value_or("-") + next.Read("old").value_or("-") +
               next.Read("user").value_or("-");
    };
    NearlyFull files(folder.Path());
    for (const char* name : {"map", "old", "user"})
        files.Write(name, "1");
    files.Commit();

    // Four letters exceed the room of 3, so `map` fails. The deletion of `old` and the short write
    // to `user` must then be held back too.
    files.Write("map", "2222");
    files.Delete("old");
    files.Write("user", "2");
    files.Commit();
    CHECK(onDisk() == "111");
    // Three entries mean that the ready file of `user` was discarded and no seal was left.
    CHECK(std::distance(std::filesystem::directory_iterator(folder.Path()), {}) == 3);
    CHECK(files.IsFailing());
    CHECK(files.Read("user") == "2");
    CHECK(TakeErrors("Failed to save map: No space left on device") == 1);

    files.room = 4;
    // Without this, `Commit` would return at once, since nothing has been written since the
    // failure.
    files.Retry();
    files.Commit();
    CHECK(onDisk() == "2222-2");
    CHECK(!files.IsFailing());
}

TEST_CASE("what is changed while a thread writes to the disk is read back at once, and is not lost") {
    TemporaryFolder folder;
    // A file cannot be renamed over a directory, so this write fails in the second pass, when the
    // other files are no longer held back.
    std::filesystem::create_directory(folder.Path() + "/blocked");
    {
        DiskFiles files(folder.Path());
        files.writeInBackground = true;
        bool told = false;
        files.Write("blocked", "never", [&](const std::string&) { told = true; });
        files.Write("gone", "soon");
        files.Write("save", "old");
        files.Commit();
        // Even if the thread has failed by now, the failure is told only from a later call on this
        // side.
        CHECK(!told);
        CHECK(files.Read("save") == "old");
        // These changes may overtake a commit still carrying `soon` and `old`, and its success
        // must not erase them.
        files.Delete("gone");
        files.Write("save", "new");
        // Commits return at once while the thread is busy. The first one after it has ended
        // collects the failure and sets `told`.
        while (!told)
            files.Commit();
        CHECK(files.Read("save") == "new");
        CHECK(files.Read("blocked") == "never");
        files.Write("last", "word");
    }
    const DiskFiles files(folder.Path());
    // `blocked` is missing because only regular files are listed.
    CHECK(files.List() == Names{"last", "save"});
    CHECK(files.Read("save") == "new");
}

TEST_CASE("a failed write is told once, stays readable and is made up for") {
    TemporaryFolder folder;
    const auto obstacle = folder.Path() + "/save";
    std::filesystem::create_directory(obstacle);
    DiskFiles files(folder.Path());
    // The directory counts as being there, so the read fails instead of returning nothing.
    CHECK_THROWS_AS(files.Read("save"), FileError);
    Names reasons;
    files.Write("save", "gold", [&](const std::string& reason) { reasons.push_back(reason); });
    // `save` is tried in both rounds but told once, and the new file beside it is saved each time.
    for (auto other : {"a", "z"}) {
        files.Write(other, "fine");
        files.Commit();
    }
    CHECK(reasons == Names{"Is a directory"});
    CHECK(files.Read("save") == "gold");
    std::filesystem::remove(obstacle);
    files.Close();
    CHECK(DiskFiles(folder.Path()).List() == Names{"a", "save", "z"});
}

// `/dev/null` is no directory, so nothing can be made below it. The second write brings no
// callback and therefore leaves the failure marked as told.
TEST_CASE("a folder that cannot be made is named, once for each file") {
    DiskFiles files("/dev/null/saves");
    for (const auto* content : {"one", "two"}) {
        files.Write("save", content);
        files.Commit();
    }
    CHECK(TakeErrors("the folder /dev/null/saves cannot be made") == 1);
    CHECK(files.Read("save") == "two");
}

TEST_CASE("no name leads out of the folder") {
    MemoryFiles files;
    // Just one leading slash is dropped, so `//etc` still contains one and is refused.
    for (std::string name : {"", "/", "..", "../up", "/a/b", "//etc", "a\\b"}) {
        CHECK_THROWS_AS(files.Write(name, "x"), FileError);
        CHECK_THROWS_AS(files.Read(name), FileError);
    }
    CHECK(Files::EscapeName("../a-1_%é") == "%2E%2E%2Fa-1_%25%C3%A9");
}

TEST_CASE("a folder is held by one game at a time") {
    TemporaryFolder temporary;
    const auto folder = temporary.Path() + "/new";
    {
        DiskFiles first(folder);
        first.Claim();
        // Each object opens the folder for itself, so the two locks collide even within one
        // process.
        CHECK_THROWS_WITH(DiskFiles(folder).Claim(), doctest::Contains("running already"));
    }
    CHECK_NOTHROW(DiskFiles(folder).Claim());
}

TEST_CASE_FIXTURE(OrdinaryUser, "a folder or a save that may not be read is refused, and nothing hangs") {
    TemporaryFolder temporary;
    const auto& folder = temporary.Path();
    // The temporary object writes the save as it is destroyed, at the end of this statement.
    DiskFiles(folder).Write("save", "gold");

    // With 0600 the folder can be listed but not entered, which differs from having no rights at
    // all.
    for (const mode_t rights : {0000, 0600}) {
        chmod(folder.c_str(), rights);
        CHECK_THROWS_WITH(DiskFiles(folder).Claim(), doctest::Contains("cannot be used"));
    }
    // The folder still has 0600, so every name seems taken and the search for a free one must end
    // at its limit.
    DiskFiles(folder).KeepAside("save");
    CHECK(TakeErrors("Could not keep save aside") == 1);
    chmod(folder.c_str(), 0700);

    chmod((folder + "/save").c_str(), 0);
    CHECK_THROWS_WITH(DiskFiles(folder).Claim(), doctest::Contains("/save may not be read"));
    // Listing needs rights to the folder, not to the file, so the unreadable save still shows.
    CHECK(DiskFiles(folder).List() == Names{"save"});
}
