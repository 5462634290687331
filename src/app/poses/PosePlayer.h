#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/SoundLibrary.h"

/// Moves its node through a list of poses, each run in the other direction than the one before.
class PosePlayer : public Component {
public:
    bool autoplay = false;
    float playbackSpeed; ///< The seconds from one pose to the next.
    bool loop = false;
    SoundName nameAuioIDForward, nameAuioIDBackward; ///< Without the first, neither plays.

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;
    void OnDisable() override { ResetToFirstState(); }

    void StartInterpolation();
    virtual void ResetToFirstState() = 0;
    /// The direction of the next run.
    bool IsForward() const { return isForward; }
    bool IsInterpolating() const { return isInterpolating; }

protected:
    explicit PosePlayer(float playbackSpeed) : playbackSpeed(playbackSpeed) {}

    virtual size_t PoseCount() const = 0;
    virtual void ShowBetween(size_t from, size_t to, float t) = 0;
    /// Ends the run. False, and nothing changes, where there is no pose to go back to.
    bool StopFacing(bool forward);

private:
    Routine Playback();
    Routine Segment(size_t from, size_t to);

    bool isInterpolating = false;
    bool isForward = true;
};
