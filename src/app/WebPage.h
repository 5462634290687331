#pragma once

#include <string>
#include <vector>

/// The page around a game that runs in a browser: `The<WebPage>()`. A desktop has none, so nobody answers.
struct WebPage {
    /// Each call made: the function's name, then its arguments.
    std::vector<std::vector<std::string>> calls;

    void Call(std::vector<std::string> functionAndArguments) {
        calls.push_back(std::move(functionAndArguments));
    }
};
