#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "engine/ui/controls/Button.h"
#include "foundation/animation/AnimationEventReciever.h"
#include "foundation/ui/Screen.h"

struct ShipPreview {
    std::string nameShip;
    SpriteName preview;
    /// Its name, and a line on what it is good for. Either may be left out.
    NameIn<Localization> title, about;

    FIELDS(nameShip, preview, title, about)

    /// Of a kind of troop, ship or wall, whatever the letter case.
    static std::optional<ShipPreview> Of(std::string_view kind);
};

class NewShipSettings : public AnimationEventReciever {
public:
    Required<Button> ok;
    Required<Image> previewShip;
    Required<Label> title, about;
    /// Besides the kinds of `data/kinds`.
    std::vector<ShipPreview> previews;

    void Fields(FieldVisitor& v) override;
};

/// Presents a troop or a building that the player has just won. What its button does is up to the caller.
class NewShipRender : public ScreenOf<NewShipSettings> {
public:
    explicit NewShipRender(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {}

    Event<>& Ok() const { return settings->ok->onClick; }
    /// False for a kind without a preview: the window stays closed, and its button never comes.
    bool Open(std::string_view kindShip);
    /// Every call is answered three seconds later, unless the window is destroyed by then.
    void Close(std::function<void()> onFinish = {});
};
