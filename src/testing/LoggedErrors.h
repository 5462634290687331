#pragma once

#include <string>
#include <vector>

// A test fails on every error that was logged and that it did not take.

/// Takes the errors and exceptions whose text or place contains that piece, and answers how many there were:
/// `CHECK(TakeErrors("cannot be read") == 1)`.
int TakeErrors(std::string_view containing);

/// Takes what is left, for the runner of the tests.
std::vector<std::string> TakeAllErrors();
