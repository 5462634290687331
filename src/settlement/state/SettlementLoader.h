#pragma once

#include "engine/core/Tracked.h"

#include <memory>
#include <string>

struct SettlementManagerState;

/// Writes a settlement to its file and to the cloud, and reads it back. The cloud is written only after it
/// has told what it holds, so that a new device finds the settlement there instead of overwriting it.
class SettlementLoader : public Tracked {
public:
    using Text = const std::string&;

    /// A save that was deleted meanwhile, with the player's account, is not brought back.
    void SaveSettlement(const SettlementManagerState& state, Text level, Text version, Text id);
    /// The file's settlement, else the cloud's if that has come by now, else null. A file that cannot be
    /// read is kept aside.
    std::shared_ptr<SettlementManagerState> LoadSettlement(Text level, Text version, Text id);
    /// Deletes the copy in the cloud.
    static void DeleteSettlementSave(Text level, Text version, Text id);

private:
    enum class Cloud { Unasked, Asked, Answered };

    void SaveSettlementToCloud(Text saveData, Text name);
    void LoadSettlementFromCloud(Text name);
    std::shared_ptr<SettlementManagerState> ParseCloudCopy() const;

    std::string writtenFile; ///< The file that the last save went to.
    std::string cloudName;   ///< The save that the two members below tell of.
    Cloud cloud = Cloud::Unasked;
    std::string cloudCopy;
};
