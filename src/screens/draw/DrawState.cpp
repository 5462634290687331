/*
 * Ties a draw's award to its window and to `GameData`. `WaitComplete` registers the state, which
 * lets a listening spawner put up a window, and its task takes the state out again when the award
 * is picked.
 */
#include "screens/draw/DrawState.h"

#include "app/store/ITessaronStore.h"
#include "engine/scene/Templates.h"
#include "player/GameData.h"
#include "screens/draw/DrawRender.h"

void DrawState::CreateOrUpdateRenderPrefab(const Ref<Node>& anchor, const Ref<Node>& pattern) {
    // A later call keeps the window and only binds it again.
    if (!render)
        render = Instantiate(pattern, anchor)->Get<DrawRender>();
    render->Set(*this);
}

void DrawState::CreateOrUpdateRender(const Ref<Node>& anchor) {
    CreateOrUpdateRenderPrefab(anchor, The<GameData>().Store()->Screen("Draw"));
}

Ref<RoutineTask> DrawState::WaitComplete() {
    The<GameData>().Objects.Registry(*this);
    return Launch(WatchAward());
}

Routine DrawState::WatchAward() {
    co_await Until([this] { return awardFlags->picked; });
    The<GameData>().Objects.Unregistry(*this);
}
