/*
 * Answers profile requests from data kept on the device. The first load takes the stored profile
 * or makes a new player, reads the cards out of that profile and begins to watch the clock; later
 * loads reuse both. Changes go straight into the profile and mark a save, which is written once at
 * the end of the frame or when the server is destroyed. An answer from the cloud may come later
 * and replace the profile in place, so pointers to it stay valid throughout.
 */
#include "player/local/FakeServerAPI.h"

#include "app/user/User.h"
#include "engine/core/Loop.h"
#include "engine/data/DataTable.h"
#include "foundation/log/Log.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"
#include "player/GameData.h"
#include "player/local/ProfileStore.h"
#include "player/parts/TroopParametersUtils.h"

namespace {

constexpr int defaultStartMoney = 1200;
constexpr auto historyKey = "history";

struct Beginning {
    std::shared_ptr<const CommanderInfo> profile;
    OrderedMap<std::string, int> cards;
    std::vector<std::string> laterParts;
    std::vector<std::string> laterArmored;

    FIELDS(profile, cards, laterParts, laterArmored)
};

const DataTable<Beginning> beginning("tables/new-player.json", [](const Beginning& table) {
    RequireData(table.profile && !table.profile->Fleet.units.Units.empty(), "a \"profile\" with a troop");
    const GroupUnitInfo kinds{.Units = TroopParametersUtils::Catalogue()};
    for (const auto& unit : table.profile->Fleet.units.Units)
        RequireData(kinds.Find(unit.id) != nullptr, "a kind of troop, found \"" + unit.id + '"');
    for (const auto& stack : table.profile->PartsShip)
        TroopParametersUtils::RequirePart(stack.ID);
    for (const auto& part : table.laterParts)
        TroopParametersUtils::RequirePart(part);
});

// Experience alone does not tell: a lost battle pays none, and the army may have marched before any battle.
bool ShowsUse(const CommanderInfo& player) {
    // One sign of use is enough for LoadFirstTime to keep the stored profile; without any, it is
    // overwritten by a new player.
    return player.Experience > 0 || player.Stats != CommanderInfo::Statistics() || player.Payments > 0 ||
           player.CurrentLevelHexmap > 0 || !player.TransactionHistory.Items().empty();
}

} // namespace

FakeServerAPI::FakeServerAPI(std::string urlServer) : url(std::move(urlServer)) {
    The<Loop>().On(Phase::EndOfFrame).Add(*this, [this] { FlushSave(); });
}

FakeServerAPI::~FakeServerAPI() {
    // A save marked since the last end of frame would be lost without this.
    FlushSave();
}

const CommanderInfo& FakeServerAPI::FirstProfile() const {
    return *beginning->profile;
}

CommanderInfo FakeServerAPI::NewPlayer(Text id, Text name, int gold) const {
    CommanderInfo player(FirstProfile());
    player.ID = id;
    player.Name = name;
    player.MoneyPoint = gold;
    player.LastVisit = The<Clock>().LocalNow();
    return player;
}

// Adds only what is absent, so it can run at each load without giving anything twice.
void FakeServerAPI::AddLaterContent(CommanderInfo& player) const {
    for (const auto& id : beginning->laterParts)
        if (!player.FindPart(id))
            player.PartsShip.push_back({id});
    for (auto& unit : player.Fleet.units.Units)
        if (!unit.armor && Holds(beginning->laterArmored, unit.id))
            unit.armor = GroupUnitInfo::Slot();
}

// The empty span shifts nothing; MoveStarts then only pulls back times that lie too far ahead of
// now.
void FakeServerAPI::BringUpToDate(CommanderInfo& player) const {
    AddLaterContent(player);
    // The clock may have been ahead when they began.
    MoveStarts(player, {});
}

/// Nothing takes longer because the clock is set back.
Routine FakeServerAPI::FollowClock() {
    // If the clock goes from 12:00 back to 10:00, the span is minus two hours, and a build begun
    // at 11:30 now counts from 9:30, with its half hour still done.
    for (DateTime last = The<Clock>().UtcNow();; last = The<Clock>().UtcNow()) {
        co_await NextFrame();
        if (const auto passed = The<Clock>().UtcNow() - last; passed < TimeSpan())
            MoveStarts(Me(), passed);
    }
}

Request<IServerAPI::Profile> FakeServerAPI::LoadPlayerProfile2(Text userID) {
    return LoadPlayerProfile2(userID, "", "", defaultStartMoney, false);
}

Request<IServerAPI::Profile> FakeServerAPI::LoadPlayerProfile2(Text userID, Text name, Text, int startMoney,
                                                               bool) {
    if (!history)
        history = FromJson<HistroyFight>(The<Settings>().GetText(historyKey));

    // Having cards means that the first load is done. A stored profile keeps its own ID when the
    // player signs in under another, so both IDs stand for the player and any other for a rival.
    if (!cards) {
        LoadFirstTime(userID, name, startMoney);
    } else if (userID != Me().ID && userID != signedInAs) {
        Log::Info("Create New Bot Info");
        // A copy, so that the rival's name does not reach the player's own profile.
        const auto rival = std::make_shared<CommanderInfo>(Me());
        rival->Name = ScoreOf(userID).NameUser;
        return GET(rival);
    }
    AddOffer1Deal(Me());
    return GET(userInfo);
}

CommanderInfo& FakeServerAPI::Me(Text userID) {
    // The load does its work before it returns, so its request can be dropped and the profile is
    // there.
    if (!cards)
        std::ignore = LoadPlayerProfile2(userID);
    return Me();
}

void FakeServerAPI::LoadFirstTime(Text userID, Text name, int startMoney) {
    signedInAs = userID;
    // Kept for DeleteAccount, which starts the player again with the same gold.
    firstGold = startMoney;
    if (ShowsUse(*LoadUserInfo(userID))) {
        Log::Info("Load Player Info");
        BringUpToDate(Me());
    } else {
        Log::Info("Create New Player Info");
        Me() = NewPlayer(userID, name, startMoney);
    }
    // Has to follow the choice of profile, because the inventory is read from its GachaUserJson.
    LoadCards();
    followsClock = StartTask(FollowClock());
}

IServerAPI::Profile FakeServerAPI::LoadUserInfo(Text userID) {
    if (!userInfo)
        userInfo = LoadLocalUserInfo(userID);
    // The question lives as long as this object, so DeleteAccount can drop a late answer by
    // resetting it.
    cloudQuestion = Make<Tracked>();
    ProfileStore::LoadGame(*cloudQuestion, [this](Text json) { OnCloudProfile(json); });
    return userInfo;
}

IServerAPI::Profile FakeServerAPI::LoadLocalUserInfo(Text userID) {
    if (auto stored = ProfileStore::Load(userID))
        return std::make_shared<CommanderInfo>(std::move(*stored));
    const auto blank = std::make_shared<CommanderInfo>();
    blank->ID = userID;
    return blank;
}

Owned<GachaUser> FakeServerAPI::CreateGachaUser() {
    auto inventory = Make<GachaUser>();
    inventory->Cards = beginning->cards;
    return inventory;
}

void FakeServerAPI::LoadCards() {
    // Become loads the cards again into the same object; the handler must be added only once, or
    // one card would give several parts.
    if (!cards) {
        cards = Make<GachaUser>();
        // A card that is named after a part becomes that part.
        cards->OnGetCard().Add(*this, [this](Text id) {
            if (auto* stack = Me().FindPart(id)) {
                ++stack->Count;
                cards->RemoveCards(id, 1);
            }
        });
    }
    const auto& stored = Me().GachaUserJson;
    // An empty text is no error: it gets the first cards quietly, while one that cannot be read is
    // reported first.
    if (!cards->Read(stored)) {
        if (!stored.empty())
            Console::Error("Failed to load the card inventory: {}", stored);
        cards->Cards = beginning->cards;
    }
    The<GameData>().Objects.Registry(*cards);
}

void FakeServerAPI::OnCloudProfile(std::string_view json) {
    auto fromCloud = FromJson<CommanderInfo>(json);
    // Only strictly more finished fights win: against 1 fight here, a cloud profile with 1 is
    // refused and one with 2 is taken.
    if (!fromCloud || fromCloud->ID.empty() || fromCloud->Stats.FightsFinish <= Me().Stats.FightsFinish)
        return;
    BringUpToDate(*fromCloud);
    Become(std::move(*fromCloud));
    Save();
}

// In place, so that nobody who holds the profile or the cards is left with the old ones.
void FakeServerAPI::Become(CommanderInfo profile) {
    Me() = std::move(profile);
    // The board has an entry for the old player.
    leaderboard.reset();
    if (cards)
        LoadCards();
    // Info holds the same pointer as before, so its subscribers have to be told by force.
    for (const auto& user : The<GameData>().Objects.Gets<User>())
        if (user && user->Info.Get() == userInfo)
            user->Info.Force(userInfo);
}

void FakeServerAPI::Save() {
    // Nothing is due without a profile, which is why FlushSave may use userInfo unchecked.
    isSaveDue = userInfo != nullptr;
}

void FakeServerAPI::FlushSave() {
    // The mark is cleared before onSave runs, so a Save called by a handler stays due for the next
    // flush.
    if (!std::exchange(isSaveDue, false))
        return;
    // Handlers come first and the cards next, so that what they put into the profile is in this
    // write.
    onSave.Raise();
    if (cards)
        userInfo->GachaUserJson = cards->Write();
    ProfileStore::Save(*userInfo);
    The<Settings>().SetText(historyKey, ToJson(history));
}

Request<std::string> FakeServerAPI::DeleteAccount(Text, Text) {
    cloudQuestion.reset();
    history.reset();
    fight.reset();
    if (userInfo)
        Become(NewPlayer(Me().ID, Me().Name, firstGold));
    ProfileStore::DeleteEverything();
    // Comes last, since a save still marked would write files again right after the deletion.
    isSaveDue = false;
    return GET("OK").OnOk(*this, Log::Info);
}

Request<bool> FakeServerAPI::ChangeNickname(Text, Text newNickname) {
    Me().Name = newNickname;
    // The board keeps its own copy of the name, if it has been loaded at all.
    if (const auto entry = leaderboard ? leaderboard->Find(Me().ID) : nullptr)
        entry->NameUser = newNickname;
    Save();
    return GET(true);
}

void FakeServerAPI::ChangeAvatar(Text avatar, int costChange) {
    Me().AvatarURL = avatar;
    Me().MoneyPoint -= costChange;
    Save();
}

void FakeServerAPI::ChangeHexMap(int newNumberMap) {
    Me().CurrentLevelHexmap = newNumberMap;
    Save();
}
