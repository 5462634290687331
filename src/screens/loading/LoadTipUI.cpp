/*
 * Chooses at random among the tips whose range holds the given experience and puts its picture and
 * text on the screen. `ShowLoadingTip` opens the form first and then builds a short-lived
 * `LoadTipUI` from the components on it.
 */
#include "screens/loading/LoadTipUI.h"

#include "app/Game.h"
#include "app/store/ITessaronStore.h"
#include "engine/core/Find.h"
#include "engine/core/Random.h"
#include "engine/paint/Image.h"
#include "foundation/ui/elements/TextExtended.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "screens/loading/StoreImagesTip.h"

COMPONENT(StoreImagesTip, images)
COMPONENT(TipSimpleSettings, picture, text)

void LoadTipUI::Show(int exp) const {
    // A copy, so that the full list is there for the next call. Both bounds belong to the range:
    // 100 fits a tip for 100 to 100.
    auto fitting = listTips;
    std::erase_if(fitting,
                  [exp](const auto& tip) { return exp < tip.minExpirence || exp > tip.maxExpirence; });
    if (fitting.empty())
        return;
    const auto& tip = The<Random>().Pick(fitting);
    const auto* item = FindBy(store->images, &ImageItem::key, tip.keyImageTip);
    // With no picture under that key the override is emptied, or the former tip's picture would
    // stay beside the new text.
    settings->picture->overrideSprite = item ? item->image : SpriteName();
    settings->text->AddValue(tip.keyTextTip, true);
}

void ShowLoadingTip(Game& game, int exp) {
    auto& form = *game.LoadForm2;
    form.Show();
    form.Open();
    const Node& screen = form.Binding->GetNode();
    LoadTipUI(screen.Get<StoreImagesTip>(), game.Store->LoadingTips(),
              screen.GetInChildren<TipSimpleSettings>(Among::All))
        .Show(exp);
}

void CloseLoadingScreens(Game& game) {
    game.LoadForm2->Close();
    game.LoadForm->Hide();
}
