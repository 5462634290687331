#include "debug/TestConfig.h"

#include "app/config/RemoteConfig.h"
#include "engine/core/Globals.h"

void InstallTestConfig(const OrderedMap<std::string, std::string>& values) {
    for (const auto& [key, value] : values)
        The<RemoteConfig>().Set(key, value);
}

void InstallLobbyTestConfig() {
    InstallTestConfig({{"ComplexyHavy_float", "0.7"},
                       {"ComplexyEasy_float", "1.4"},
                       {"ComplexyStep_float", "0.1"},
                       {"ComplexyMaxWin_int", "7"},
                       {"PartShipDiffCost_int", "0"},
                       {"LimitAds_string", "var1"},
                       {"RewardBattleGoldAmount_int", "400"},
                       {"RewardAdsGoldAmount_int", "600"},
                       {"Ads_bool", "true"},
                       {"AdsInterstitialSec_float", "420"},
                       {"StartMoney_int", "1600"},
                       {"ShowStartLeaderboad_bool", "false"},
                       {"UseOneShipInFirstFight_bool", "false"},
                       {"Vibration_bool", "true"}});
}
