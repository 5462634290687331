#pragma once

#include "engine/animation/Rig.h"
#include "engine/animation/Stepped.h"
#include "engine/fields/NameIn.h"
#include "engine/time/Next.h"

/// For a component that hears the texts of the clips that play on its node.
class ClipListener {
public:
    virtual void CallEvent(const std::string& text) = 0;

protected:
    ~ClipListener() = default;
};

/// What `ClipPlayer` and `Animator` share: a file of clips, the nodes it moves and the texts it reports.
class ClipHost : public Stepped {
public:
    NameIn<ClipSets> clips; ///< Read at first use.
    Event<const std::string&> onEvent;

    void Check() const override;

    /// Waits until a clip reports that text; yields nothing where this component is destroyed first.
    Next<const std::string&> Reported(std::string text) {
        return {onEvent, [text](const std::string& reported) { return reported == text; }};
    }

    const ClipSet& Clips() const;
    bool HasClip(std::string_view name) const { return Clips().FindClip(name) >= 0; }
    /// In seconds at speed 1; 0 where there is no such clip.
    float ClipLength(std::string_view name) const;

protected:
    ClipHost() : Stepped(Phase::Clips) {}

    /// Null while posing would be wasted.
    Rig* RigToPose();
    void Report(const std::vector<std::string_view>& texts);
    /// -1 where there is none, which is logged.
    int ClipNamed(std::string_view name) const;

private:
    mutable const ClipSet* set = nullptr;
    std::optional<Rig> rig;
};
