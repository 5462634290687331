/*
 * Checks that WritePng succeeds in a real folder and throws when a write or the opening fails.
 */
#include "platform/graphics/Pixels.h"

#include "testing/TemporaryFolder.h"

#include <doctest/doctest.h>

TEST_CASE("a picture that was not written is an error") {
    const TemporaryFolder folder;
    const Pixels picture(16, 16);
    CHECK_NOTHROW(picture.WritePng(folder.Path() + "/fine.png"));
    CHECK(std::filesystem::file_size(folder.Path() + "/fine.png") > 0);
    // On Linux this device opens normally but fails writes for lack of space.
    CHECK_THROWS_WITH(picture.WritePng("/dev/full"), doctest::Contains("Cannot write /dev/full"));
    CHECK_THROWS_WITH(picture.WritePng(folder.Path() + "/no/folder.png"), doctest::Contains("Cannot write"));
}
