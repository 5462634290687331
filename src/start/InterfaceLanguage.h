#pragma once

#include <string>

/// The language that the game speaks on a system with that one, which is given by its ISO code.
std::string InterfaceLanguage(const std::string& systemLanguage);
