/*
 * Declares a panel that passes the clicks on its two buttons on as two events, which carry no data
 * about the click.
 */
#pragma once

#include "engine/ui/controls/Button.h"
#include "foundation/ui/Screen.h"

class EntersSocialRenderSettings : public Component {
public:
    Required<Button> gameServices, socialNetwork;

    void Fields(FieldVisitor& v) override;
};

/// The two buttons for signing in.
class EntersSocialRender : public ScreenOf<EntersSocialRenderSettings> {
public:
    Event<> onGameServices, onSocialNetwork;

    EntersSocialRender(const Ref<Node>& pattern, const Ref<Node>& parent);
};
