#pragma once

#include <string>
#include <vector>

/// What is wrong with the labels that are switched on now, a line for each: a text that does not fit, a key
/// in place of its text, or a "{0}" that was never filled.
std::vector<std::string> TextFaults();
