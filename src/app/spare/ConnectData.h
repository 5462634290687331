#pragma once

#include <string>

/// Where a socket would connect to.
struct ConnectData {
    std::string ip = "127.0.0.1";
    int port = 7101;
};
