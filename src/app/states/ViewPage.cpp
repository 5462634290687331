/*
 * Builds a view of the world and a page on the scene's "Canvas", and only then takes both loading
 * screens away.
 */
#include "app/states/ViewPage.h"

#include "app/Game.h"
#include "app/store/ITessaronStore.h"
#include "engine/scene/Templates.h"
#include "foundation/ui/progress/LoadingForm.h"

ViewPage::ViewPage(Game& game, const std::string& screenName, const std::string& viewTemplate)
    : view(Instantiate(viewTemplate)), page(Form::Create(game.Store->Screen(screenName), "Canvas")) {
    game.LoadForm->Hide();
    game.LoadForm2->Close();
}
