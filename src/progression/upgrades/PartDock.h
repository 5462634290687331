#pragma once

#include "engine/paint/Image.h"
#include "engine/paint/Label.h"
#include "foundation/ui/elements/TextExtended.h"
#include "foundation/ui/elements/UIElementsPool.h"
#include "player/profile/PartShipData.h"
#include "progression/upgrades/PartFlight.h"

/// A button of the dock. The tag of the `ButtonInfo` on its node is the id of its part, and a
/// `TweenAnimation` below it beckons while the part can be used.
class PartRenderSettings : public Component {
public:
    Required<TextExtended> count;
    Required<Image> icon;
    Required<Label> refusal; ///< Why the part cannot be used.

    void Fields(FieldVisitor& v) override;
};

/// The buttons that show how many parts of each kind the player has. Ids count in any case.
class PartDock : public Tracked {
public:
    /// With the part's id in lower case.
    Event<const std::string&> onUsePart;

    /// `flyPart` takes the pictures of parts to their slots; it lies over dock and rows.
    PartDock(Ref<Node> rootDock, Ref<Image> flyPart);

    /// In lower case, in the order of the buttons.
    std::vector<std::string> Tags() const;
    int Count(const std::string& idPart) const;
    /// Without any the whole dock goes.
    void ShowOnly(const std::vector<std::string>& ids);
    void UnvisiblePart() { ShowOnly({}); }
    void AddAndUpdate(const PartShipData& part);
    /// Makes the button unusable, whatever its count. A player who has the part is told why, by the key of a
    /// text.
    void Hold(const std::string& idPart, const std::string& why);
    void Unhold(const std::string& idPart);
    /// Lets the part's picture fly to the slot. Only one flies at a time.
    void RenderUsePart(const std::string& partID, const Ref<Node>& slot);

private:
    struct Entry {
        std::string tag;
        Ref<PartRenderSettings> settings;
        int count = 0;

        void SetUsable(bool usable) const;
    };

    Entry* Find(const std::string& id);
    Entry* FindOrTell(const std::string& id);

    Ref<Node> root;
    std::vector<Entry> buttons;
    Owned<PartFlight> flight;
};
