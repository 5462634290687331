/*
 * Looks up the clip set at first use and keeps the pointer, builds the rig when a pose is first
 * wanted, and passes each text to the listeners on the node, then to onEvent, then to the node as
 * a message.
 */
#include "engine/animation/ClipHost.h"

#include "engine/scene/Node.h"
#include "platform/Console.h"

void ClipHost::Check() const {
    The<ClipSets>().Get(clips).CheckAgainst(GetNode());
}

const ClipSet& ClipHost::Clips() const {
    if (!set)
        set = &The<ClipSets>().Get(clips);
    return *set;
}

float ClipHost::ClipLength(std::string_view name) const {
    const int index = Clips().FindClip(name);
    return index < 0 ? 0 : Clips().clips[static_cast<size_t>(index)].length;
}

Rig* ClipHost::RigToPose() {
    if (Ended() || (Clips().cosmetic && !AnythingIsDrawn()))
        return nullptr;
    return rig ? &*rig : &rig.emplace(Clips(), GetNode());
}

void ClipHost::Report(const std::vector<std::string_view>& texts) {
    for (const auto& said : texts) {
        // Asked anew for each text, since whoever heard the one before may have ended this
        // component.
        if (Ended())
            return;
        const std::string text(said);
        for (const auto& listener : GetNode().GetAll<ClipListener>())
            if (listener)
                Guarded(*listener.Body(), [&] { listener->CallEvent(text); });
        onEvent.Raise(text);
        GetNode().SendMessage(text);
    }
}

int ClipHost::ClipNamed(std::string_view name) const {
    const int index = Clips().FindClip(name);
    if (index < 0)
        Console::Warning("{} has no clip \"{}\"", Describe(), name);
    return index;
}
