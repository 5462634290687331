/*
 * Writes fixed values into `RemoteConfig` one key at a time, so a later value for a key replaces
 * the earlier one. The lobby's set is the battle's set with some keys added and one changed.
 */
#include "debug/TestConfig.h"

#include "app/config/RemoteConfig.h"
#include "engine/core/Globals.h"
#include "engine/core/Strings.h"

void InstallTestConfig(const OrderedMap<std::string, std::string>& values) {
    for (const auto& [key, value] : values)
        The<RemoteConfig>().Set(key, value);
}

void InstallBattleTestConfig(float easy, float step, float heavy) {
    // Numbers and flags travel as text too, and the end of a key names the type of its value.
    InstallTestConfig({{"ComplexyHavy_float", Strings::ToText(heavy)},
                       {"ComplexyEasy_float", Strings::ToText(easy)},
                       {"ComplexyStep_float", Strings::ToText(step)},
                       {"ComplexyMaxWin_int", "7"},
                       {"PartShipDiffCost_int", "0"},
                       {"LimitAds_string", "var1"},
                       {"RewardBattleGoldAmount_int", "400"},
                       {"RewardAdsGoldAmount_int", "600"},
                       {"Ads_bool", "true"},
                       {"UseOneShipInFirstFight_bool", "true"}});
}

void InstallLobbyTestConfig() {
    // Has to come first: it sets `UseOneShipInFirstFight_bool` to true, and the call below turns
    // it to false.
    InstallBattleTestConfig(1.4f, 0.1f, 0.7f);
    InstallTestConfig({{"AdsInterstitialSec_float", "420"},
                       {"StartMoney_int", "1600"},
                       {"ShowStartLeaderboad_bool", "false"},
                       {"UseOneShipInFirstFight_bool", "false"},
                       {"Vibration_bool", "true"}});
}
