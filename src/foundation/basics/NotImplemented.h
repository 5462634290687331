#pragma once

#include <stdexcept>
#include <string>

/// Thrown by an operation that a contract has and this side of it does not offer.
struct NotImplemented : std::logic_error {
    explicit NotImplemented(const std::string& operation) : logic_error(operation + " is not implemented") {}
};
