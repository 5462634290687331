#pragma once

/// Provides the twins that need no machine and record what they are asked: for tests and headless runs.
void ProvideNullDevices();
