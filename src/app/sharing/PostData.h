#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/fields/Fields.h"

/// A post that the player can share.
struct PostData {
    std::string namePost;
    std::string url;
    std::string shortMessageFromUser;
    std::string messageFromUser;
    std::string title;
    std::string desc;
    std::string urlImage;
    /// The parameters of its link.
    OrderedMap<std::string, std::string> data;

    FIELDS(namePost, url, shortMessageFromUser, messageFromUser, title, desc, urlImage, data)
};
