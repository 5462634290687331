#pragma once

#include "engine/ui/UiComponent.h"

// These fit single rectangles to the part of the display that no notch or bar covers. A whole page does that
// with `Canvas::safeArea`.

/// Takes the size of the safe area when it starts.
class RootSafeAreaRect : public UiComponent {
public:
    std::string nameCanvas = "Canvas";

    void Fields(FieldVisitor& v) override;
    void Start() override;
};

/// Moves its upper edge down by the display's lower inset. What hangs from the top moves as a whole.
class SetterSafeAreaRect : public UiComponent {
public:
    bool withoutWaiting = false; ///< Else it acts two seconds after its start.

    void Fields(FieldVisitor& v) override;
    void Start() override;

private:
    void GiveWay();
};

/// Finds its child "SafeArea" and logs what the display reports.
class MoveObjectToSafeCanvas : public Component {
public:
    Ref<Node> safeArea;

    void Start() override;
};
