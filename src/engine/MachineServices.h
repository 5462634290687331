#pragma once

// Each of these provides `Settings` and `Services` on the `Files` that were provided before it, and `Web`,
// `Device`, `Vibrator`, `UrlOpener`, `Notifications` and `CloudSaves`. From then on every frame begins with
// their answers and ends with its saves.

void ProvideDesktopServices();

/// The twins that reach neither network nor desktop: `RecordingWeb`, `RecordingVibrator`,
/// `RecordingUrlOpener`, `RecordingNotifier`, `FakeCloudSaves`.
void ProvideRecordingServices();
