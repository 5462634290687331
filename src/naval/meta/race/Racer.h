#pragma once

#include "engine/fields/Fields.h"
#include "foundation/entity/ComponentEntity.h"
#include "platform/time/DateTime.h"

namespace Tessaron {

/// Who a racer in the view is. Its position changes when its ship is sent on, not when the list changes.
class Racer : public ComponentEntityOf<Racer> {
public:
    static constexpr int finish = 5;

    struct Data {
        std::string id;
        std::string name; ///< Comes from outside: show it with rich text off.
        int score = 0;
        /// The steps made in the race for a chest; on the score track, the place on the board.
        int position = 0;
        bool player = false;
        int numberWay = 0;
        int skill = 0; ///< 0, the slowest, to 2.
        std::string lastRaceStringDate;

        /// The earliest date for an empty text; throws `std::invalid_argument` for any other that is no date.
        DateTime LastBattleDate() const;
        void SetLastBattleDate(DateTime date) { lastRaceStringDate = ToTickDate(date); }
        bool HasFinished() const { return position >= finish; }

        FIELDS(id, name, score, position, player, numberWay, skill, lastRaceStringDate)
    };

    Data data;

    explicit Racer(Data data) : data(std::move(data)) {}

    /// How the race stores a date.
    static std::string ToTickDate(DateTime date) { return std::to_string(date.ToBinary()); }
    static std::optional<DateTime> FromTickDate(std::string_view text);
    /// As much of a name as fits over a ship or into a row.
    static std::string ShortName(std::string_view name);
};

using Racers = std::vector<Racer::Data>;

/// The stored form of a list of racers.
struct StoredRacers {
    Racers Items;

    FIELDS(Items)
};

} // namespace Tessaron
