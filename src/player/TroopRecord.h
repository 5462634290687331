#pragma once

#include "engine/data/DataRecords.h"
#include "engine/paint/Sprites.h"
#include "engine/scene/TemplateName.h"
#include "engine/text/Localization.h"

/// All that is said of one kind of troop: a file of `data/kinds/troops`.
struct TroopRecord : DataRecord {
    /// A slot that it is upgraded in, and the row of its page.
    struct Upgrade {
        std::string part; ///< What fills the slot.
        NameIn<Localization> name, note;
        FIELDS(part, name, note)
    };
    /// The weakness that its armour makes up for.
    struct Armour {
        std::string against;
        float top = 1; ///< What the armour has made of it at the top rank.
        FIELDS(against, top)
    };
    /// What its speed and reload slots lead to at the top rank. The page shows some numbers smaller.
    struct Handling {
        float turn = 0, turnShown = 0; ///< Degrees a second.
        float reload = 0, speedShown = 0;
        FIELDS(turn, turnShown, reload, speedShown)
    };
    /// What lies on the map until the player takes it.
    struct Prize {
        int saved = -1;    ///< Its number in saves and in the cells of a level. 6 is a chest.
        TemplateName look; ///< Empty for a kind that everybody has from the start.
        FIELDS(saved, look)
    };
    /// A kind that the opponent sends against this one.
    struct Answer {
        std::string kind;
        bool besideToo = false;     ///< Tries the neighbouring lanes as well.
        bool onlyUnopposed = false; ///< Not while a defender is close to the enemy.
        FIELDS(kind, besideToo, onlyUnopposed)
    };

    NameIn<Localization> name, about;
    SpriteName portrait;
    TemplateName squad, marker;
    Prize prize;

    int price = 0;     ///< In people.
    int unlocksAt = 0; ///< In experience, where the server hands it out. In the campaign the map does.
    std::vector<Upgrade> upgrades;
    Armour armour;
    Handling handling;

    bool shoots = false;
    bool covers = false;       ///< Stands behind others, and watches the lanes beside its own.
    bool blocksLane = false;   ///< An enemy does not get past it.
    bool holdsTheLine = false; ///< It protects the lanes beside its own too.
    bool gallops = false;
    bool heavy = false; ///< No stone throws it into the air.

    /// How often the opponent sends it to attack, beside the other kinds.
    int sent = 0;
    /// The best answer first: to one that has reached the beach, and to one on its way.
    std::vector<Answer> answersAtBeach, answersOnTheWay;

    /// What it fights with. The battle reads them over the numbers that all troops share.
    Json numbers;

    FIELDS(id, name, about, portrait, squad, marker, prize, price, unlocksAt, upgrades, armour, handling,
           shoots, covers, blocksLane, holdsTheLine, gallops, heavy, sent, answersAtBeach, answersOnTheWay,
           numbers)

    bool IsUpgradedIn(std::string_view slot) const;
};
