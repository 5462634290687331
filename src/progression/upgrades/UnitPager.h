#pragma once

#include "engine/tweens/Tween.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "progression/upgrades/SwipeHandler.h"

/// Turns a strip of pages, one for each kind of unit, by two arrows or a swipe. The kind that was shown last
/// is stored, and is the first to be shown next time.
class UnitPager : public Tracked {
public:
    static constexpr const char* storedKindKey = "LastSelectShipForUpgrade";

    struct Parts {
        Ref<RectTransform> strip;
        float widthPage = 0;
        Ref<Button> left, right;
        Ref<SwipeHandler> swipe;
    };

    /// Another kind is shown; the strip is still on its way.
    Event<> onTurned;

    UnitPager(Parts parts, std::vector<std::string> kinds);

    const std::string& Kind() const { return kind; }
    /// Does nothing for a kind without a page.
    void Open(const std::string& nextKind);

private:
    int PageOf(const std::string& wanted) const;
    void Step(int direction);
    void Swiped(Vec2 way);
    void TurnTo(int page);
    Tween Slide();

    Parts parts;
    std::vector<std::string> kinds;
    std::string kind;
    int currentPage = -1;
    Tween move;
};
