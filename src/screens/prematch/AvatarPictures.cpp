/*
 * Gives each opponent a face and keeps it in a stored record, so that the same name meets the
 * player with the same face. A name in the record is answered from it without a write; a new one
 * is drawn, appended and saved. Either way the name passes through `Known` before it is returned.
 */
#include "screens/prematch/AvatarPictures.h"

#include "engine/core/Find.h"
#include "engine/core/Random.h"
#include "engine/render/textures/Textures.h"

namespace AvatarPictures {
namespace {

constexpr const char* opponentsKey = "OpponentAvatars";
constexpr size_t remembered = 10;

struct PlayerAvatarMapping {
    std::string playerName, avatarFile;

    FIELDS(playerName, avatarFile)
};

struct OpponentAvatarData {
    std::vector<PlayerAvatarMapping> items; ///< The oldest first.

    FIELDS(items)
};

std::string Pick(int playerScore, const std::vector<SpriteName>& pictures) {
    const int all = static_cast<int>(pictures.size());
    // A score of 499 draws from 4 pictures and 500 from 8, but never from more than the list has:
    // with 3 pictures it is 3.
    const int inReach = std::min(all, playerScore < 500 ? 4 : playerScore < 1000 ? 8 : all);
    return inReach == 0 ? SpriteName(standard) : pictures[The<Random>().Range(0, inReach)];
}

} // namespace

SpriteName Known(const std::string& name) {
    return Textures::IsPortrait(name) ? name : standard;
}

SpriteName OfOpponent(const std::string& playerName, int playerScore,
                      const std::vector<SpriteName>& pictures) {
    auto record = ReadRecord<OpponentAvatarData>(opponentsKey);
    auto& items = record.items;
    if (const auto* met = FindBy(items, &PlayerAvatarMapping::playerName, playerName))
        return Known(met->avatarFile);
    items.push_back({playerName, Pick(playerScore, pictures)});
    // Keeps the newest ten: of 11 entries the first is erased, and of 4 none.
    items.erase(items.begin(), items.end() - std::ptrdiff_t(std::min(items.size(), remembered)));
    The<Settings>().SetText(opponentsKey, ToSmallJson(record));
    // The new entry is still the last, since the erasing takes from the front.
    return Known(items.back().avatarFile);
}

} // namespace AvatarPictures
