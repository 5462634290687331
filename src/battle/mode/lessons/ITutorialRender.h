#pragma once

#include <functional>
#include <string>

/// Shows the hints of a tutorial, one at a time and each by its key.
class ITutorialRender {
public:
    virtual void Destroy() = 0;
    virtual void Show() = 0;
    virtual void Hide() = 0;
    /// An unknown key changes nothing.
    virtual void CreateTip(const std::string& key) = 0;
    /// Calls back when the hint has closed, and at once where none is shown. Of two calls for one hint only
    /// the later calls back.
    virtual void DestroyTip(std::function<void()> onDestroy) = 0;

protected:
    ~ITutorialRender() = default;
};
