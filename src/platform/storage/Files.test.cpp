#include <doctest/doctest.h>

#include "platform/storage/DiskFiles.h"
#include "platform/storage/MemoryFiles.h"
#include "testing/LoggedErrors.h"
#include "testing/TemporaryFolder.h"

using Names = std::vector<std::string>;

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
    CHECK(files.disk->writes == 1);
    CHECK(files.disk->files.at("map_1.info") == "second");
}

TEST_CASE("files on the disk outlive the run, and damaged ones are all kept") {
    TemporaryFolder temporary;
    const auto folder = temporary.Path() + "/not/yet";
    const std::string bytes = std::string(40'000, '\0') + "end";
    {
        DiskFiles files(folder);
        CHECK(!files.Read("save"));
        for (auto broken : {"one", "two"}) {
            files.Write("save", broken);
            files.Commit();
            files.KeepAside("save");
            CHECK(!files.Exists("save"));
        }
        files.Write("map_1", "a");
        files.Write("map_2", "b");
        files.Commit();
        files.DeleteAll("/map_");
        files.Write("save", bytes);
    }
    DiskFiles files(folder);
    CHECK(files.List() == Names{"save", "save.damaged", "save.damaged2"});
    CHECK(files.Read("save") == bytes);
    CHECK(files.Read("save.damaged") == "one");
}

TEST_CASE("a failed write is told once, stays readable and is made up for") {
    TemporaryFolder folder;
    const auto obstacle = folder.Path() + "/save";
    std::filesystem::create_directory(obstacle);
    DiskFiles files(folder.Path());
    CHECK_THROWS_AS(files.Read("save"), FileError);
    Names reasons;
    files.Write("save", "gold", [&](const std::string& reason) { reasons.push_back(reason); });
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
    for (std::string name : {"", "/", "..", "../up", "/a/b", "//etc", "a\\b"}) {
        CHECK_THROWS_AS(files.Write(name, "x"), FileError);
        CHECK_THROWS_AS(files.Read(name), FileError);
    }
    CHECK(Files::EscapeName("../a-1_%é") == "%2E%2E%2Fa-1_%25%C3%A9");
}
