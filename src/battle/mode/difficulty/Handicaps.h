#pragma once

#include "battle/sides/people/OrvikCollectorPeople.h"
#include "battle/sides/people/PeopleCounter.h"
#include "engine/core/Find.h"
#include "engine/core/OrderedMap.h"

/// Makes a side stronger or weaker than its ranks say.
struct Handicap {
    /// Capture and health count from the kind's numbers before any upgrade.
    struct Factors {
        float speed = 1, damage = 1;
        std::optional<float> capture, health;
        FIELDS(speed, damage, capture, health)

        /// All but the damage, which ships do not share with troops.
        template <class Numbers> void ApplyTo(Numbers& unit, const Numbers& plain) const {
            unit.engineData.speedMove *= speed;
            if (capture)
                unit.capturerData.disasterData.damage = plain.capturerData.disasterData.damage * *capture;
            if (health) {
                unit.healthData.startAmount = plain.healthData.startAmount * *health;
                unit.healthData.maxAmount = plain.healthData.maxAmount * *health;
            }
        }
    };

    /// The lessons, numbers of wins, levels or defeats in a row that it is for.
    int from = 0, to = 0;
    OrderedMap<std::string, Factors> troops;
    Factors allTroops; ///< For those that `troops` does not name.
    std::optional<float> people, collectFactor;
    bool gathers = true;      ///< Without it the side has only the people that it starts with.
    bool resetsLevel = false; ///< The enemy's level begins anew.
    FIELDS(from, to, troops, allTroops, people, collectFactor, gathers, resetsLevel)

    const Factors& FactorsOf(const std::string& kind) const;
    void ApplyTo(PeopleCounterData& counter, CollectorPeopleData& collector) const;
};

/// The help that a beginner gets. Each game has a table.
struct Handicaps {
    using Rows = std::vector<Handicap>;

    Rows playerByLesson, enemyByLesson, enemyByWins, enemyByLevel, enemyByDefeats;
    FIELDS(playerByLesson, enemyByLesson, enemyByWins, enemyByLevel, enemyByDefeats)

    /// That of the troop battle.
    static const Handicaps& OnLand();

    /// The row whose span, `from` to `to`, holds that number, or null.
    template <class Row> static const Row* Find(const std::vector<Row>& rows, int number) {
        return FindIf(rows, [number](const Row& row) { return row.from <= number && number <= row.to; });
    }
};
