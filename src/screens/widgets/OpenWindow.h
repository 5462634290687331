#pragma once

/// Whether a window is open that darkens what is behind it.
bool IsWindowOpen();
