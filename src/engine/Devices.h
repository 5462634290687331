#pragma once

#include "platform/window/SdlWindow.h"

/// Provides the twins that need no machine and record what they are asked: for tests and headless runs.
void ProvideNullDevices();

/// Provides a real window and graphics in place of their null twins, before anything is drawn. Throws
/// `std::runtime_error` where OpenGL cannot be had.
SdlWindow& ProvideWindow(const SdlWindow::Settings& settings);
