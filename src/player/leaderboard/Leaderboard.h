#pragma once

#include "engine/core/Event.h"
#include "engine/core/Find.h"
#include "platform/time/DateTime.h"

/// What a board needs of its entries.
template <class T>
concept ILeaderboardUser = requires(T user) {
    { user.IDUser } -> std::same_as<std::string&>;
    { user.TimeLastUpdate } -> std::same_as<DateTime&>;
    { user.Score } -> std::same_as<int&>;
    user.Copy(user);
};

/// A list of scores with a limit, sorted when asked.
template <ILeaderboardUser T> class Leaderboard {
public:
    using Entry = std::shared_ptr<T>;
    using Entries = std::vector<Entry>;

    int ID;
    int limitUsers;
    int day;
    bool Sorted = false;
    Entries Scores;

    /// The id of the board, and the entry.
    Event<int, const Entry&> onAddOrUpdateUser;
    /// Who had to make room.
    Event<const Entries&> onRemoveUsers;

    Leaderboard(int id, int limitUsers, int day, Entries list = {})
        : ID(id), limitUsers(limitUsers), day(day), Scores(std::move(list)) {}

    /// Highest first.
    const Entries& RecalculatePosition() {
        if (!std::exchange(Sorted, true))
            std::ranges::stable_sort(Scores, std::greater(), &T::Score);
        return Scores;
    }

    Entry Find(std::string_view idUser) const {
        const auto* found = FindBy(Scores, &T::IDUser, idUser);
        return found ? *found : nullptr;
    }

    bool RemoveUser(const std::string idUser) {
        return std::erase_if(Scores, [&](const Entry& entry) { return entry->IDUser == idUser; }) > 0;
    }

    /// Where `unique` entries have that score already, the user overwrites the first of them; 0 allows any
    /// number. A full board drops its lowest entry, or refuses a user who is lower still.
    void AddOrUpdateUserScore(const Entry user, int unique) {
        if (unique != 0 && std::ranges::count(Scores, user->Score, &T::Score) >= std::max(unique, 1))
            return (*FindBy(Scores, &T::Score, user->Score))->Copy(*user);

        if (const auto known = Find(user->IDUser))
            known->Copy(*user);
        else if (MakeRoomFor(user->Score))
            Scores.push_back(user);
        else
            return;
        Sorted = false;
        onAddOrUpdateUser.Raise(ID, user);
    }

private:
    bool MakeRoomFor(int score) {
        if (std::ssize(Scores) < limitUsers)
            return true;
        if (Scores.empty())
            return false;
        const auto lowest = Sorted ? Scores.end() - 1 : std::ranges::min_element(Scores, {}, &T::Score);
        if (score < (*lowest)->Score)
            return false;
        const Entries removed{*lowest};
        Scores.erase(lowest);
        onRemoveUsers.Raise(removed);
        return true;
    }
};
