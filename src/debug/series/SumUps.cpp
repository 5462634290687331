#include "debug/series/CampaignTable.h"
#include "debug/series/Diary.h"
#include "engine/core/Loop.h"
#include "engine/scene/Component.h"
#include "platform/Console.h"

#include <iostream>

/// Reads what many runs have printed from the standard input, one line after the other, and says what it
/// comes to.
class SumUp : public Component {
public:
    void Start() final {
        for (std::string line; std::getline(std::cin, line);)
            Read(line);
        End();
        The<Loop>().Quit();
    }

protected:
    virtual void Read(const std::string& line) = 0;
    virtual void End() = 0;
};

/// Lines of `Ledger`, with a line "start" before those of each start.
class DiarySumUp : public SumUp {
    void Read(const std::string& line) override { diary.Read(line); }
    void End() override {
        if (!diary.Fault().empty())
            Console::Error("{}", diary.Fault());
        fmt::print("{}\n", diary.Compared());
    }

    Diary diary;
};

/// Lines of `WholeCampaign`, each behind the player and the seed.
class CampaignSumUp : public SumUp {
    void Read(const std::string& line) override { table.Read(line); }
    void End() override {
        fmt::print("{}", table.Text());
        if (!table.IsWon())
            Console::Error("Not every campaign was won.");
    }

    CampaignTable table;
};

REGISTER_COMPONENT(DiarySumUp);
REGISTER_COMPONENT(CampaignSumUp);
