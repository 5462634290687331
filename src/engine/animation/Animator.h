#pragma once

#include "engine/animation/ClipHost.h"

/// Goes from clip to clip by the transitions of its file, as code sets triggers and values. Each clip is a
/// state, and a field that the clip has no track for goes back to rest. Switched off, it forgets everything.
class Animator : public ClipHost {
public:
    float speed = 1;
    /// With the name of the state.
    Event<const std::string&> onStateEnter, onStateUpdate, onStateExit;

    void Fields(FieldVisitor& v) override;
    void OnDisable() override { Forget(); }

    /// A trigger stays set until a transition takes it. A name that the file lacks is passed over.
    void SetTrigger(std::string_view name) { SetFloat(name, 1); }
    void ResetTrigger(std::string_view name) { SetFloat(name, 0); }
    void SetBool(std::string_view name, bool value) { SetFloat(name, value); }
    void SetInteger(std::string_view name, int value) { SetFloat(name, static_cast<float>(value)); }
    void SetFloat(std::string_view name, float value);
    int GetInteger(std::string_view name) const { return Math::RoundToInt(GetFloat(name)); }
    float GetFloat(std::string_view name) const;
    bool HasParameter(std::string_view name) const { return Clips().FindParameter(name) >= 0; }

    /// Starts that state anew, whatever the transitions say. False where there is none.
    bool Play(std::string_view state, float fadeSeconds = 0);
    /// Back to the first state, the first values and the pose at rest.
    void Reset();

    /// During a cross-fade, the one that is fading in.
    const std::string& StateName() const { return Current().name; }
    /// Its own, without the animator's.
    float StateSpeed() const;
    /// How many times its length has passed since the state began: 1 or more once it has ended.
    float StateProgress() const;
    bool IsInTransition() const { return fadeLeft > 0; }

private:
    void Step(double seconds) override;
    const Clip& Current() const;
    std::vector<float>& Values() const;
    void TakeOpenTransition();
    void Enter(int next, float fade);
    void Pose(bool atStart);
    void Forget();

    mutable std::vector<float> values;
    int state = -1; ///< None before the first step.
    double time = 0;
    float fadeSeconds = 0;
    float fadeLeft = 0;
    // The transitions are looked at only after a change, or when the clip has come to an exit.
    bool waysMayOpen = true;
    float nextExit = 0;
    bool fresh = true;
    bool settled = false; ///< The last pose of a clip that has ended is shown.
};
