#pragma once

#include <string>

/// What controls need of the component that shows their text.
class TextHolder {
public:
    virtual ~TextHolder() = default;

    /// As the player reads it.
    virtual std::string ShownText() const = 0;
    /// Shows it as it is: it is neither a key nor rich text.
    virtual void ShowPlainText(std::string text) = 0;
};
