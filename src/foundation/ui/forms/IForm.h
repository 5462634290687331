#pragma once

#include "engine/core/Event.h"

enum class ScreenState { None, Shown, Opening, Hidden, Closing, Loading };

/// A screen that can be shown and hidden.
class IForm {
public:
    /// After each change of the state.
    Event<IForm&> OnScreenStateChanged;

    virtual ~IForm() = default;

    virtual void Show() = 0;
    virtual void Hide() = 0;
    virtual ScreenState State() const = 0;
};
