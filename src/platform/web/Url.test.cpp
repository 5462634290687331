#include "platform/web/Url.h"

#include <doctest/doctest.h>

TEST_CASE("a value cannot break out of its place in a query") {
    CHECK(Url::WithQuery("http://a/b", {{"name", "Å &x=1#"}, {"n", ""}}) ==
          "http://a/b?name=%C3%85%20%26x%3D1%23&n=");
    CHECK(Url::WithQuery("http://a/b?key=1", {{"n", "2"}}) == "http://a/b?key=1&n=2");
    CHECK(Url::WithQuery("http://a/b", {}) == "http://a/b");
    CHECK(Url::Unescape("%C3%85+100%25%zz%4") == "Å 100%%zz%4");
}

TEST_CASE("an address is logged without its secrets") {
    CHECK(Url::ForLog("https://me:secret@host:8/a@b?password=x") == "https://host:8/a@b");
}

TEST_CASE("a redirect may not drop the encryption, nor take a body to another server") {
    CHECK(Url::MayFollow("https://a/x", "HTTPS://b/y", false));
    CHECK(Url::MayFollow("http://a/x", "https://a?y", true));
    CHECK_FALSE(Url::MayFollow("HTTPS://a/x", "http://a/x", false));
    for (const char* other : {"https://b/x", "https://a:8/x", "https://a@b/x", "https://a.b/x"})
        CHECK_FALSE(Url::MayFollow("https://a/x", other, true));
}
