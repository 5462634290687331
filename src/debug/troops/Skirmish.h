#pragma once

#include "battle/troops/SourceTroops.h"

#include <deque>

/// Squads on a bare field, without colonies or players. Each lane has a queue for either side, whose next
/// squad appears when its place is free; the fight is over when no lane is held by both.
class Skirmish : public Tracked {
public:
    struct Field {
        std::vector<float> lanes{-2.25f, -0.75f, 0.75f, 2.25f};
        /// How far from the middle the squads stand at the start. Those that wait appear in the last row.
        std::vector<float> rows{3};

        FIELDS(lanes, rows)
    };

    /// What a side has left.
    struct Standing {
        int lanes = 0, squads = 0, figures = 0;
        float health = 0;
    };

    Skirmish(Field field, const SourceTroopsData& data);

    void Enlist(Side side, size_t lane, std::string kind);
    /// Brings up those who can appear. The first time in every row, later in the last.
    void Reinforce();

    bool IsOver() const;
    /// More lanes win, then more health.
    Side Winner() const;
    Standing StandingOf(Side side) const;
    std::vector<Ref<Troop>> Squads() const;

private:
    struct Column {
        std::deque<std::string> waiting;
        std::vector<Ref<Troop>> afield;

        bool Stands() const;
    };
    struct Army {
        Side side;
        OwnNode zone;
        SourceTroops factory;
        std::vector<Column> columns;

        Army(Side side, size_t lanes, const SourceTroopsData& data);
    };

    void SendNext(Army& army, size_t lane, float row);

    Field field;
    Army first, second;
    bool begun = false;
};
