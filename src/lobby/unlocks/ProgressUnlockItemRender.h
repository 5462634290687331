#pragma once

#include "foundation/ui/Screen.h"
#include "settlement/rewards/ProgressUnlockItemSettigs.h"

class ProgressBar2D;

/// A bar from the last item that experience has unlocked to the next one, which grows by the last fight. Its
/// template knows the items' pictures, and its clips report "opened", "done" and "closed".
class ProgressUnlockItemRender : public ScreenOf<ProgressUnlockItemSettigs> {
public:
    struct ItemData {
        std::string idItem;
        std::string nameItem; ///< The key of its text.
        int unlockScore = 0;
    };

    explicit ProgressUnlockItemRender(const Ref<Node>& pattern);

    /// `fightScore` is what one fight brings. `onOpened` runs when the bar has grown, and after the clip
    /// "Done" where it went past the item. It stays closed for an item that the template does not know.
    void Open(const ItemData& oldData, const ItemData& newData, int fightScore, int previewExp,
              int currentExp, std::function<void()> onOpened = {});
    /// Plays the entrance again, for a page that comes back into view.
    void Reopen();
    void Close(std::function<void()> onClosed = {});
    bool IsOpen() const { return isOpen; }

private:
    struct Way {
        int from = 0, to = 0, perFight = 1;

        float ShareAt(int experience) const;
    };

    bool ShowItem(const ItemData& item);
    void ShowCounters(const Way& way, int experience);
    Routine Grow(Way way, int currentExp, std::function<void()> onOpened);
    Routine Celebrate(std::function<void()> onDone);
    Routine Vanish(std::function<void()> onClosed);

    Owned<ProgressBar2D> progressBar2D;
    Ref<Image> itemPreview;
    Task playing;
    bool isOpen = false;
};
