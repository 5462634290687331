#pragma once

#include "naval/combat/bot/Lookout.h"
#include "naval/combat/bot/Temperament.h"

namespace Tessaron {

/// The ship with which the bot meets one enemy, and how.
struct DefenceAnswer {
    enum class Manner {
        AtOnce,
        AfterAMoment,
        /// It saves up for a while; the offset is chosen when it can pay.
        Patient,
        /// A kamikaze, squeezed in where the enemy sailed when it was noticed.
        Bomb,
        PatientBomb,
    };

    std::string kind;
    /// How far to the left of the enemy it is launched: the first of these that has room.
    std::vector<float> offsets{};
    Manner manner = Manner::AtOnce;
    /// Once it is launched, the other threats wait for the next round.
    bool endsRound = false;
    /// With the enemy this near the beach, it reaches for a card that it has failed to save up for. That is
    /// refused, and only costs it a moment of gathering.
    float triesUnpaidWithin = -1;
};

/// Chooses the answer to one enemy that threatens the beach. It buys nothing itself.
struct DefenceChoice {
    using Answer = std::optional<DefenceAnswer>;

    const BattlePlayer& player;
    const Lookout& lookout;
    const Temperament& habits;
    Random& random;
    Ref<IShip> threat;
    /// The own ships that were beside it when it was noticed.
    int defenderNear = 0;

    Answer Choose() const;
    float PatientOffset(std::string_view kind) const;

private:
    Answer AgainstLander() const;
    Answer AgainstGunShip() const;
    Answer CloseInOnGunShip() const;
    Answer AgainstOthers() const;
    Answer Skirmish() const;

    bool Has(std::string_view kind) const { return player.isHaveShip(kind); }
    bool CanSend(std::string_view kind) const { return Has(kind) && player.CanBuyShip(kind); }
    /// It has the kind, and none of it is on the field.
    bool Misses(std::string_view kind) const { return Has(kind) && !lookout.IsOnField(kind); }
    bool ThreatIs(Lookout::Kinds kinds) const { return Lookout::IsOneOf(threat, kinds); }
    int Roll() const { return random.Range(0, 100); }
    float Spread(const BaseConditionBot& of) const {
        return random.Range(of.offsetRespawn.x, of.offsetRespawn.y);
    }
};

} // namespace Tessaron
