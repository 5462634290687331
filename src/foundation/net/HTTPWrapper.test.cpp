/*
 * Drives the HTTP wrapper against a recorded web in a headless game, and checks what is sent, what
 * is handed back and what is reported. `web.Answer` sets up a reply, `Finish` steps the game until
 * the routine has ended, and `web.sent` then shows the requests. Connection events, reported
 * errors and the callbacks made by `Note` all write into the one list `heard`, so comparing it
 * checks their order as well as their text.
 */
#include "foundation/net/HTTPWrapper.h"

#include <doctest/doctest.h>

#include "foundation/log/Log.h"
#include "platform/Console.h"
#include "platform/crypto/Base64.h"
#include "platform/graphics/Pixels.h"
#include "platform/web/RecordingWeb.h"
#include "testing/HeadlessGame.h"

namespace {

using Lines = std::vector<std::string>;

struct Score {
    int points = 0;
    FIELDS(points)
};

struct Online : HeadlessGame {
    RecordingWeb& web = The<RecordingWeb>();
    HTTPWrapper single{"http://host", "Player", "Echo", false};
    HTTPWrapper repeating{"http://host", "Player", "Echo", true};
    Lines heard;

    Online() {
        HTTPWrapper::noConnect().Add(*this, Note("noConnect "));
        HTTPWrapper::okConnect().Add(*this, Note("okConnect "));
        The<Log>().onAddResponseError.Add(*this, Note(""));
    }

    HTTPWrapper::OnError Note(std::string prefix) {
        // The prefix is captured by value, because the callback is called long after this function
        // has returned.
        return [this, prefix](const std::string& text) { heard.push_back(prefix + text); };
    }

    void Finish(Routine routine, double atMostSeconds = 20) {
        const auto task = Launch(std::move(routine));
        // The reference to the task turns null when the routine ends, and that is what is waited
        // for.
        REQUIRE(Until([&] { return !task; }, atMostSeconds));
    }

    template <class T> std::optional<T> Get(std::string answer) {
        web.Answer("", std::move(answer));
        std::optional<T> got;
        bool failed = false;
        Finish(single.GET<T>([&](const T& value) { got = value; }, [&](auto&) { failed = true; }));
        // Exactly one of the two callbacks must have been called: a value and a failure together
        // are as wrong as neither.
        CHECK(failed != got.has_value());
        return got;
    }
};

} // namespace

TEST_CASE_FIXTURE(Online, "fields go into the query, and JSON into the body of a post") {
    Finish(single.GETJson<Score>({}, {}));
    single.AddBody("n", "1").AddBody("name", "a b");
    Finish(single.POST<Score>({}, {}));
    // Fields stay with the wrapper after a request, so `n` and `name` are sent again along with
    // these two.
    single.AddBody("first", "[1]").AddBody("last", "{\"a\":2}");
    Finish(single.POST<Score>({}, {}));
    Finish(single.GETAnyBody<Score>({}, {}));
    Finish(single.POSTJson<Score>(Score{3}, {}, {}));

    const std::string url = "http://host/api/Player/Echo";
    // Stops the case here if a request is missing, since the checks below index the list.
    REQUIRE(web.sent.size() == 5);
    CHECK(web.sent[0].url == url);
    CHECK(!web.sent[0].body);
    CHECK(web.sent[1].body == "{}");
    CHECK(web.sent[1].headers.empty());
    CHECK(web.sent[2].url == url + "?n=1&name=a%20b");
    // Of the two JSON fields the later one became the body, and neither is in the query.
    CHECK(web.sent[2].body == "{\"a\":2}");
    CHECK(web.sent[2].headers.size() == 2);
    // A GET has no body for JSON, so all four fields are in the query, with brackets, quotes and
    // braces escaped.
    CHECK(web.sent[3].url == url + "?n=1&name=a%20b&first=%5B1%5D&last=%7B%22a%22%3A2%7D");
    CHECK(web.sent[4].url == url);
    CHECK(web.sent[4].body == "{\"points\":3}");
    // A field that is still there from before cannot be added again.
    CHECK_THROWS_AS(single.AddBody("n", "2"), std::invalid_argument);
}

TEST_CASE_FIXTURE(Online, "an answer is converted, and one of the wrong form is an error") {
    // Two quotes in front and one behind are stripped, while those around "hi" stay.
    CHECK(Get<std::string>("\"\"say \"hi\" now\"") == "say \"hi\" now");
    CHECK(Get<int>("-12") == -12);
    CHECK(Get<int>("twelve") == std::nullopt);
    CHECK(Get<bool>("TRUE") == true);
    CHECK(Get<bool>("1") == std::nullopt);

    heard.clear();
    for (auto answer : {"{\"points\":7}", "<html>"}) {
        // Even the repeating wrapper does not ask again after `<html>`: the call itself succeeded,
        // and only the conversion failed.
        web.Answer("", answer);
        Finish(repeating.GETJson<Score>([&](const Score& score) { Note("")(std::to_string(score.points)); },
                                        Note("error ")));
    }
    // The caller's callback comes before `okConnect`, which is raised for the malformed answer
    // too.
    CHECK(heard == Lines{"7", "okConnect {\"points\":7}", "error The answer is not of the expected form",
                         "okConnect <html>"});
}

TEST_CASE_FIXTURE(Online, "a single try fails once, and without an address nothing is tried") {
    web.Answer("", "", 500);
    Finish(single.GET(Note("ok "), Note("error ")));
    // Although this one repeats, it ends at once, because the address is checked before the first
    // wait.
    Finish(HTTPWrapper("", "Player", "Echo", true).GET(Note("ok "), Note("error ")));
    CHECK(heard == Lines{"noConnect HTTP 500", "error HTTP 500", "error No address is set"});
    CHECK(web.sent.size() == 1);
}

TEST_CASE_FIXTURE(Online,
                  "a silent server is tried a thousand times, and no password gets into the reports") {
    step = 0.5;
    web.NeverAnswer("");
    repeating.AddBody("password", "secret");
    // The pauses alone take 999 * 2 = 1998 seconds, far beyond the usual limit of 20.
    Finish(repeating.GET(Note("ok "), Note("error ")), 7000);
    CHECK(web.sent.size() == 1000);
    // The whole text is compared, so a query with the password in it would not be counted.
    CHECK(std::ranges::count(heard, "url = http://host/api/Player/Echo  error = ") == 3);
    CHECK(std::ranges::count(heard, "noConnect ") == 995);
    // 3 reports, 995 events for failures 6 to 1000, and the final error make 999; failures 4 and 5
    // leave no trace.
    CHECK(heard.size() == 999);
    CHECK(heard.back() == "error ");
    CHECK(The<Clock>().Time() > 1000 * (3 + 2));
}

TEST_CASE_FIXTURE(Online, "a request outlives its routine and its wrapper, but not Dispose") {
    // The wrapper is a temporary that is gone after this line, and its routine is stopped below,
    // yet its callback must still come.
    const auto stopped = Launch(HTTPWrapper("http://other", true).GET(Note("kept "), {}));
    Launch(repeating.GET(Note("disposed "), Note("disposed ")));
    Seconds(1);
    stopped->Stop();
    repeating.Dispose();
    heard.clear();
    web.Answer("", "back");
    // Leaves room for the pause of 2 seconds between tries and for the next try.
    Seconds(5);
    CHECK(heard == Lines{"kept back", "okConnect back"});
}

TEST_CASE_FIXTURE(Online, "a picture is fetched over HTTPS under its escaped name") {
    const auto twoByOne = "R0lGODlhAgABAIAAAP8AAAAA/ywAAAAAAgABAAACAkQKADs=";
    // The answer is set up for the HTTPS address with `%20`, while the request below is made with
    // HTTP and a space.
    web.Answer("https://host/my%20face.gif", *Base64::Decode(twoByOne));
    Pixels picture;
    single.LoadPicture("http://host/my face.gif", [&](const Pixels& loaded) { picture = loaded; }, {});
    Frames(3);
    // Two pixels of four bytes each.
    CHECK(picture.bytes == std::vector<uint8_t>{255, 0, 0, 255, 0, 0, 255, 255});

    heard.clear();
    single.LoadPicture("http://host/", {}, Note("error "));
    // No frame has passed since the call, so both notes were made within it, and nothing more was
    // sent.
    CHECK(heard.size() == 2);
    CHECK(web.sent.size() == 1);
}

TEST_CASE_FIXTURE(Online, "the log gets the status and the size of an answer, and not what it says") {
    The<Log>().Verbose = true;
    std::string log;
    // `log` is declared before the listener that writes into it, and so outlives it.
    const Console::Listener listener([&](const Console::Entry& entry) { log += entry.text + "\n"; });
    CHECK(Get<std::string>("4711"));
    CHECK(log.find("status 200, 4 bytes") != log.npos);
    CHECK(log.find("4711") == log.npos);
}
