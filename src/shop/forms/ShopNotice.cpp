#include "shop/forms/ShopNotice.h"

#include "app/user/User.h"
#include "engine/paint/Label.h"
#include "player/GameData.h"

COMPONENT(ShopNotice, withoutVideos)

// The offer that ends them may be taken while its window stays open.
void ShopNotice::Update() {
    const auto user = The<GameData>().Objects.Get<User>();
    if (!user || !user->HasEndedVideos())
        return;
    if (withoutVideos.empty())
        return GetNode().SetActive(false);
    GetNode().Get<Label>()->SetKey(withoutVideos);
    SetEnabled(false);
}
