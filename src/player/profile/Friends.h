#pragma once

#include "engine/fields/HandMade.h"

struct FriendData {
    std::string id;
    std::string name;
    float exp = 0;

    FIELDS(id, name, exp)
};

/// The ids of one player's friends.
struct UserFriends {
    std::string ID;
    std::vector<std::string> Friends;

    std::string FriendsJson() const { return ToJson(Friends); }
    void SetFriendsJson(std::string_view json) { Friends = ParseOrEmpty<std::vector<std::string>>(json); }

    FIELDS(ID, Friends)
};

/// Under which ids the platforms know a player.
struct SocialLink {
    std::string IDUser;
    std::string Facebook;
    std::string Googlegame;

    FIELDS(IDUser, Facebook, Googlegame)
};
