#pragma once

#include "screens/lessons/TutorialStep.h"

#include <span>
#include <vector>

class SettlementManager;
struct CommanderInfo;
struct SettlementManagerState;

/// A thing that the village teaches. All that there is to one is its row in the table, and its tip in the
/// page.
struct VillageLesson {
    using Village = const SettlementManager&;
    /// Stage and step, as the save has them.
    using Progress = std::pair<int, int>;

    /// Tells when it comes, what the save has after it, and the names of its tip and its event.
    Progress at;
    /// The number under which the analytics know it, and whether they hear of it only when it is over.
    int metric = 0;
    bool isReportedLate = false;
    int bread = 0, gold = 0; ///< Its stage waits until the player has them.
    /// Where it cannot be done, the stage goes on without it.
    bool (*canBeDone)(Village) = [](Village) { return true; };
    bool (*isDone)(Village) = [](Village) { return false; };
    /// The same, as the save tells it while the village is out of view. Where it can, the "!" calls nobody
    /// for it.
    bool (*wasDone)(const SettlementManagerState&) = [](const SettlementManagerState&) { return false; };
    bool isLasting = false; ///< He is reminded of it in the later stages, until it is done.
    bool isExtra = false;   ///< The save has its stage as complete without it.
    bool darkens = false;   ///< Its tip darkens the village. Only a newcomer gets that one.
    double delay = 0;
    /// What else he is told while he does it.
    std::vector<TutorialStep> (*sequel)(Village) = [](Village) { return std::vector<TutorialStep>(); };

    /// In their order.
    static std::span<const VillageLesson> All();
    /// The one that the player of such a village has before him and has not done. Null after the last.
    static const VillageLesson* Next(const SettlementManagerState& village);

    /// "stage1.step3"
    std::string Name() const;
    std::string TipFor(bool isNewcomer) const;
    /// What the save has once it is over.
    Progress After() const;
    bool IsOver(const SettlementManagerState& village) const;
    /// Whether its stage does not have to wait for it. The village may be out of view.
    bool CanCome(const SettlementManagerState& village, const CommanderInfo& player) const;
};

/// Whether the player has no wall yet, and builds one.
bool IsFirstWallUnderWay(const CommanderInfo& player);
