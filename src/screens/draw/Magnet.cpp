/*
 * Advances the pieces of an award and reports those that arrive. `Add` registers a piece and
 * starts the routine if none is running, and the routine ends when its list is empty.
 */
#include "screens/draw/Magnet.h"

#include "engine/core/Random.h"
#include "player/GameData.h"

void Magnet::Add(Tracked& object) {
    const auto piece = Ref(&object).As<IMagneticObject>();
    if (!piece)
        return;
    The<GameData>().Objects.Registry(object);
    // A progress per second: 0.5 makes a flight of two seconds.
    piece->DurationMagnetic = The<Random>().Range(speedHoower.speedMin, speedHoower.speedMax);
    flags.push_back(piece);
    if (!updater || !updater->Running())
        Activate();
}

Routine Magnet::Attract() {
    const auto over = [](const auto& piece) { return !piece || piece->Progress >= 1; };
    while (!flags.empty()) {
        std::vector<Ref<IMagneticObject>> arrived;
        for (const auto& piece : flags)
            if (piece && (piece->Progress += The<Clock>().Delta() * piece->DurationMagnetic) >= 1)
                arrived.push_back(piece);
        // Arrivals leave the list before the event, so a listener may add pieces without
        // disturbing a loop over it.
        std::erase_if(flags, over);

        for (const auto& piece : arrived) {
            if (piece)
                onMagneted.Raise(*piece);
            // Checked again, because a listener may have ended the piece.
            if (piece)
                The<GameData>().Objects.Unregistry(*piece.As<Tracked>());
        }
        co_await NextFrame();
    }
}
