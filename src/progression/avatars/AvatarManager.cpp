/*
 * Holds the avatars, a copy of the player's gold and the choice, and stores ownership and choice
 * under `Key`. One manager wakes, loads the record and announces itself. After that
 * `SelectOrUnlock` is the path for both buying and choosing: it changes the state, raises the
 * events and saves.
 */
#include "progression/avatars/AvatarManager.h"

#include "engine/UnusedAssets.h"
#include "engine/scene/Scene.h"
#include "platform/storage/Settings.h"
#include "screens/prematch/AvatarPictures.h"

COMPONENT(AvatarManager, avatars)

namespace {

struct AvatarState {
    std::string id;
    bool unlocked = false;

    FIELDS(id, unlocked)
};

struct PlayerAvatarData {
    std::vector<AvatarState> list;
    std::string selectedId;

    FIELDS(list, selectedId)
};

struct TheAvatarManager {
    Ref<AvatarManager> instance;
};

} // namespace

Ref<AvatarManager> AvatarManager::Instance() {
    return The<TheAvatarManager>().instance;
}

void AvatarManager::Awake() {
    // A later manager leaves before it loads or announces anything, so the state stays with the
    // first.
    if (Instance())
        return GetNode().Destroy();
    The<TheAvatarManager>().instance = this;
    GetNode().SetParent({});
    The<Scene>().KeepAlive(GetNode());
    Load();
    OnDataChanged.Raise();
    OnSelectionChanged.Raise(0);
    OnGoldChanged.Raise();
}

// A second call takes the place of the first: the gold is overwritten, not added to.
void AvatarManager::Init(int playerGold, const Tracked& owner,
                         std::function<void(const std::string&)> chooseNewAvatar) {
    gold = playerGold;
    onChangeAvatar.Set(owner, std::move(chooseNewAvatar));
    OnGoldChanged.Raise();
}

const std::vector<AvatarEntry>& AvatarManager::GetAvatars() const {
    for (const auto& entry : avatars)
        The<Sprites>().Prepare(entry.id);
    return avatars;
}

SpriteName AvatarManager::GetSprite() {
    if (selectedId.empty())
        selectedId = AvatarPictures::standard;
    const auto* entry = Find(selectedId);
    return entry ? entry->id : SpriteName();
}

void AvatarManager::SelectOrUnlock(const std::string& id) {
    auto* entry = FindBy(avatars, &AvatarEntry::id, id);
    if (!entry || !CanTake(*entry))
        return;
    // `exchange` answers the old value, so only the first taking costs: with 400 gold and a price
    // of 400, the first call spends 400 and the next one 0.
    const bool buys = !std::exchange(entry->unlocked, true);
    const int spent = buys ? entry->cost : 0;
    if (buys) {
        gold -= spent;
        // The gold is already lowered here, so listeners that ask `CanTake` get the new answer.
        // The grid rebuilt by `OnDataChanged` still marks the former choice, which
        // `OnSelectionChanged` below puts right.
        OnGoldChanged.Raise();
        OnDataChanged.Raise();
    }
    selectedId = entry->id;
    OnSelectionChanged.Raise(spent);
    onChangeAvatar.Raise(entry->id);
    Save();
}

void AvatarManager::Unload() const {
    UnloadUnusedAssets();
}

void AvatarManager::Load() {
    const auto stored = AvatarPictures::ReadRecord<PlayerAvatarData>(Key);
    // An avatar without a stored state keeps the `unlocked` that it came with. A stored id that is
    // not in `avatars` is passed over, and the next `Save` drops it from the list.
    for (auto& entry : avatars)
        if (const auto* state = FindBy(stored.list, &AvatarState::id, entry.id))
            entry.unlocked = state->unlocked;
    if (!stored.selectedId.empty())
        selectedId = stored.selectedId;
}

void AvatarManager::Save() const {
    PlayerAvatarData record{.selectedId = selectedId};
    for (const auto& entry : avatars)
        record.list.push_back({entry.id, entry.unlocked});
    The<Settings>().SetText(Key, ToSmallJson(record));
    The<Settings>().Flush();
}
