#pragma once

#include "app/store/LoadTipRenderData.h"
#include "engine/scene/Node.h"

class Game;
class Image;
class StoreImagesTip;
class TextExtended;

class TipSimpleSettings : public Component {
public:
    Ref<Image> picture;
    Ref<TextExtended> text;

    void Fields(FieldVisitor& v) override;
};

/// One tip on the loading screen: a picture and a sentence.
class LoadTipUI {
public:
    LoadTipUI(Ref<StoreImagesTip> store, std::vector<LoadTipRenderData> listTips,
              Ref<TipSimpleSettings> settings)
        : store(std::move(store)), listTips(std::move(listTips)), settings(std::move(settings)) {}

    /// Any of the tips that are meant for that experience; without one, the screen keeps what it showed.
    void Show(int exp) const;
    void Hide() const { settings->GetNode().SetActive(false); }

private:
    Ref<StoreImagesTip> store;
    std::vector<LoadTipRenderData> listTips;
    Ref<TipSimpleSettings> settings;
};

/// Opens the game's second loading screen with a tip for that experience.
void ShowLoadingTip(Game& game, int exp);
/// Closes both loading screens.
void CloseLoadingScreens(Game& game);
