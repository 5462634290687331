#pragma once

#include "engine/paint/Sprites.h"
#include "engine/scene/Node.h"

/// A picture that the player may take as their own.
struct AvatarEntry {
    SpriteName id; ///< Also the name of its portrait.
    int cost = 0;
    bool unlocked = false;

    FIELDS(id, cost, unlocked)
};

/// Keeps which avatars the player owns and which is chosen. The gold that it spends is only its own copy:
/// whoever hears `OnSelectionChanged` charges the player.
class AvatarManager : public Component {
public:
    static constexpr const char* Key = "PlayerAvatars";

    std::vector<AvatarEntry> avatars;
    int gold = 0;
    std::string selectedId;
    /// An avatar was unlocked.
    Event<> OnDataChanged;
    /// With the gold that was spent on the chosen avatar.
    Event<int> OnSelectionChanged;
    Event<> OnGoldChanged;

    /// The first that woke; it outlasts its scene.
    static Ref<AvatarManager> Instance();

    void Fields(FieldVisitor& v) override;
    void Awake() override;

    /// The callback hears of every successful choice, for as long as its owner lives.
    void Init(int playerGold, const Tracked& owner,
              std::function<void(const std::string& id)> chooseNewAvatar);
    /// Also makes their pictures ready.
    const std::vector<AvatarEntry>& GetAvatars() const;
    const AvatarEntry* Find(std::string_view id) const { return FindBy(avatars, &AvatarEntry::id, id); }
    /// Whether it is the player's already, or there is gold enough for it.
    bool CanTake(const AvatarEntry& entry) const { return entry.unlocked || gold >= entry.cost; }
    /// Empty where the chosen avatar is not on offer.
    SpriteName GetSprite();
    /// Does nothing for an unknown id, or with too little gold.
    void SelectOrUnlock(const std::string& id);
    /// Lets go of the pictures that nothing shows.
    void Unload() const;

private:
    void Load();
    void Save() const;

    Event<const std::string&> onChangeAvatar;
};
