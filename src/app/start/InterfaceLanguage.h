#pragma once

#include <string>

/// The language that the game speaks on a system with that one.
std::string InterfaceLanguage(const std::string& systemLanguage);
