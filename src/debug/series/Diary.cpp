/*
 * Checks that each start of a player finds amounts that the starts before it could have saved
 * together. Read() passes ledger lines to Note(), which compares the first amount of a kind with
 * the possible moments and records later ones as changes. At the next "start", those changes are
 * undone backwards to work out the new possible moments.
 */
#include "debug/series/Diary.h"

#include "engine/core/Find.h"

#include <array>
#include <ranges>
#include <sstream>

namespace {

/// What no start has to find again, since the player does not own it.
constexpr std::array<std::string_view, 3> states{"second", "lobby", "fighting"};

/// The village saves every two seconds, give or take a frame.
constexpr double secondsBetweenSaves = 2.05;

} // namespace

void Diary::Read(const std::string& line) {
    if (line == "start")
        return BeginStart();
    std::istringstream words(line);
    std::string kind, what;
    double time;
    int64_t amount;
    if (words >> kind >> time >> what >> amount && kind == "ledger" && !Holds(states, what))
        Note(time, what, amount);
}

void Diary::BeginStart() {
    std::set<Amounts> next;
    for (const auto& moment : LastMoments())
        for (const auto& earlier : possible) {
            Amounts whole = moment;
            // insert() keeps what is already there, so the latest start's amounts win and the
            // earlier ones fill in only the kinds it never saw.
            whole.insert(earlier.begin(), earlier.end());
            next.insert(std::move(whole));
        }
    possible = std::move(next);
    amounts.clear();
    changes.clear();
    found.clear();
}

std::set<Diary::Amounts> Diary::LastMoments() const {
    std::set<Amounts> moments{amounts};
    Amounts moment = amounts;
    double time = now;
    for (const auto& change : changes | std::views::reverse) {
        // A moment is kept only where the time differs, so changes of the same time are undone
        // together and no half-made purchase gets in.
        if (change.time != time)
            moments.insert(moment);
        if (change.time < now - secondsBetweenSaves)
            return moments;
        moment[change.what] = change.before;
        time = change.time;
    }
    moments.insert(moment);
    return moments;
}

void Diary::Note(double time, const std::string& what, int64_t amount) {
    now = time;
    const auto [known, isNew] = amounts.try_emplace(what, amount);
    if (isNew)
        return Compare(what, amount);
    changes.push_back({time, what, known->second});
    known->second = amount;
}

void Diary::Compare(const std::string& what, int64_t amount) {
    // All possible moments hold the same kinds, so looking at the first is enough and at() below
    // finds its key. Once the set is empty it stays so, and the first fault is kept.
    if (possible.empty() || !possible.begin()->contains(what))
        return;
    ++compared;
    found += fmt::format("{}{} {}", found.empty() ? "" : ", ", what, amount);
    std::erase_if(possible, [&](const Amounts& moment) { return moment.at(what) != amount; });
    if (possible.empty())
        fault = "no moment had " + found;
}
