/*
 * Gathers newcomers in a waiting crowd and lets them into the settlement in waves. AutoCycle adds
 * them one by one and opens the gate once per period; UseGateKey opens it early for a card. Both
 * go through LetWaveIn, and stateOpenGate keeps two waves from overlapping. The crowd lives in
 * buffer, which a citizen leaves when the settlement accepts him. A separate loop keeps the button
 * up to date.
 */
#include "settlement/people/CitizenWaveSpawner.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/core/Random.h"
#include "engine/scene/Node.h"
#include "engine/time/Waits.h"
#include "engine/ui/controls/Button.h"
#include "foundation/sound/SoundPlayer.h"
#include "platform/Console.h"
#include "player/GameData.h"
#include "player/cards/GachaUser.h"
#include "screens/widgets/VisibilityGate.h"
#include "settlement/people/CitizenController.h"
#include "settlement/people/GateButton.h"
#include "settlement/people/UnitSpawner.h"
#include "settlement/state/SettlementManager.h"

namespace {

struct NewestGateButton : Ref<GateButton> {};

constexpr double gateButtonRefreshSeconds = 0.2;
/// A newcomer takes the roomiest of this many places in the crowd.
constexpr int placesToChooseFrom = 6;

} // namespace

COMPONENT(CitizenWaveSpawner, settlement, waveSize, spawnInterval, gatePeriodOpen, gateDurationOpen,
          enterInterval, gateKeyCd, crowdSpread, gateAnim, button)

void CitizenWaveSpawner::ShowButton(bool on, BlockerType blocker) {
    if (const auto& button = The<NewestGateButton>())
        if (const auto gate = button->GetNode().Get<VisibilityGate>())
            gate->Visible(on, blocker);
}

void CitizenWaveSpawner::Awake() {
    The<NewestGateButton>() = {button};
}

void CitizenWaveSpawner::OnEnable() {
    if (button)
        Run(KeepButtonCurrent());
}

void CitizenWaveSpawner::Start() {
    // SpawnCitizen uses these without a check, so the cycle must not start if one is missing. A
    // missing gate animation is tolerated, as PlayGate tests for it.
    if (!settlement || !settlement->unitSpawner || !settlement->unitSpawner->citizenTemplate) {
        Console::Error("CitizenWaveSpawner: missing refs");
        return SetEnabled(false);
    }
    if (!gateAnim)
        Console::Warning("Gate animation not set.");
    PlayGate("gateClose");
    if (button)
        button->btnGateKey->onClick.Add(*this, [this] { UseGateKey(); });
    Run(AutoCycle());
}

void CitizenWaveSpawner::UseGateKey() {
    const float now = The<Clock>().Time();
    const auto user = The<GameData>().Objects.Get<GachaUser>();
    // The card is taken in the last test, so none is spent while the gate is open, the key is
    // cooling down or the settlement is not ready.
    if (!IsSettled() || stateOpenGate || now < nextKeyReadyTime || !user || !user->RemoveCards(keyCard, 1))
        return;
    nextKeyReadyTime = now + gateKeyCd;
    // An early wave puts off the automatic one by a full period.
    nextAutoTime = now + gatePeriodOpen;
    Run(LetWaveIn());
}

bool CitizenWaveSpawner::IsSettled() const {
    return settlement && settlement->IsInitialized;
}

bool CitizenWaveSpawner::HasRoomToWait() const {
    // With a wave size of 5 and 18 of 20 places filled, the crowd grows to 2. In an overfull
    // settlement the bound is negative; the signed size makes the comparison come out false then.
    return std::ssize(buffer) <
           std::min(waveSize, settlement->maxPopulation - settlement->State->currentPopulation);
}

Ref<CitizenController> CitizenWaveSpawner::SpawnCitizen() {
    UnitSpawner& spawner = *settlement->unitSpawner;
    Vec3 roomiest{0};
    // Below any distance, so the first place is accepted even if somebody stands exactly there.
    float mostRoom = -1;
    for (int i = 0; i < placesToChooseFrom; ++i) {
        const float x = The<Random>().Range(-1.f, 1.f), z = The<Random>().Range(-1.f, 1.f);
        const Vec3 place = spawner.spawnArea->Position() + Vec3(x * crowdSpread.x, 0, z * crowdSpread.y);
        // The room of a place is the distance to its nearest neighbour. In an empty crowd each
        // place keeps this maximum, and the first one wins.
        float room = std::numeric_limits<float>::max();
        for (const auto& other : buffer)
            room = std::min(room, glm::distance(place, other->GetNode().Position()));
        if (room > mostRoom)
            std::tie(roomiest, mostRoom) = std::pair(place, room);
    }
    const auto citizen = spawner.GetNewcomer(roomiest);
    if (citizen->animator)
        citizen->animator->SetTrigger("spawn");
    return citizen;
}

void CitizenWaveSpawner::PlayGate(std::string_view clip) {
    if (gateAnim)
        gateAnim->Play(clip);
}

Routine CitizenWaveSpawner::AutoCycle() {
    co_await Until([this] { return IsSettled(); });
    nextAutoTime = The<Clock>().Time() + gatePeriodOpen;
    while (true) {
        if (The<Clock>().Time() >= nextAutoTime && !stateOpenGate) {
            // Set before the wave, so the period runs from opening to opening and not from the
            // closing.
            nextAutoTime = The<Clock>().Time() + gatePeriodOpen;
            co_await LetWaveIn();
        }
        if (HasRoomToWait()) {
            buffer.push_back(SpawnCitizen());
            co_await GameSeconds(spawnInterval);
        }
        // Without this the loop would never give up control while the crowd is full.
        co_await NextFrame();
    }
}

Routine CitizenWaveSpawner::LetWaveIn() {
    stateOpenGate = true;
    PlayGate("gateOpen");
    SoundPlayer::PlaySound("openGate");
    // Fills the crowd at once, without the usual interval, so that a wave is as large as the room
    // allows.
    while (HasRoomToWait())
        buffer.push_back(SpawnCitizen());

    // Whoever is refused, or joins the crowd meanwhile, waits for the next wave.
    const auto wave = buffer;
    settlement->State->entering = static_cast<int>(wave.size());
    for (const auto& citizen : wave) {
        // Lowered before the citizen enters, so the count covers those still behind him: in a wave
        // of 3 it is 2 while the first goes in.
        --settlement->State->entering;
        if (settlement->EnterSettler(citizen))
            std::erase(buffer, citizen);
        co_await GameSeconds(enterInterval);
    }
    co_await GameSeconds(gateDurationOpen);
    PlayGate("gateClose");
    stateOpenGate = false;
}

Routine CitizenWaveSpawner::KeepButtonCurrent() {
    co_await Until([this] { return IsSettled(); });
    while (button) {
        const auto user = The<GameData>().Objects.Get<GachaUser>();
        const int room = settlement->maxPopulation - settlement->State->currentPopulation;
        // With 4 of 10 seconds of cooldown left, cooled is 0.6; it stays at 1 once the time has
        // passed. An overfull settlement shows a next wave of 0.
        button->Show({.keys = user ? user->GetCardCount(keyCard) : 0,
                      .nextWave = std::max(0, std::min(static_cast<int>(buffer.size()), room)),
                      .cooled = 1 - Math::Clamp01((nextKeyReadyTime - The<Clock>().Time()) / gateKeyCd),
                      .gateIsOpen = stateOpenGate});
        co_await RealSeconds(gateButtonRefreshSeconds);
    }
}
