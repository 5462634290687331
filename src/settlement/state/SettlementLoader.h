#pragma once

#include "engine/core/Tracked.h"

#include <memory>
#include <string>

struct SettlementManagerState;

/// Writes a settlement to its file and to the cloud, and reads it back. The cloud is written only after it
/// has told what it holds, and never with a settlement that has grown less than that one. So a village that a
/// new device founds before the cloud answers cannot replace the player's old one.
class SettlementLoader : public Tracked {
public:
    using Text = const std::string&;

    /// A save that was deleted meanwhile, with the player's account, is not brought back.
    void SaveSettlement(const SettlementManagerState& state, Text level, Text version, Text id);
    /// The file's settlement, or null. The cloud's, if it has come by now, stands in for a missing file and
    /// goes before one that has grown less. A file that cannot be read or is passed over is kept aside.
    std::shared_ptr<SettlementManagerState> LoadSettlement(Text level, Text version, Text id);
    /// Deletes the copy in the cloud.
    static void DeleteSettlementSave(Text level, Text version, Text id);

private:
    enum class Cloud { Unasked, Asked, Answered };

    void SaveSettlementToCloud(Text saveData, int growth, Text name);
    std::shared_ptr<SettlementManagerState> ReadFile(Text file) const;
    void LoadSettlementFromCloud(Text name);
    void KeepCloudCopy(Text text);

    std::string writtenFile; ///< The file that the last save went to.
    std::string cloudName;   ///< The save that the members below tell of.
    Cloud cloud = Cloud::Unasked;
    std::string cloudCopy;
    int growthInCloud = 0;
};
