#pragma once

#include "app/analytics/EventParameters.h"
#include "engine/core/Ref.h"

class AdmobWrapper;

enum class AdType { Rewarded, Interstitial };
enum class Placement { MultGoldAfterBattle, GoldChestSettlement, SetupEquip, AfterBattle };

/// Tells the second analytics service about levels, advertising, tutorial steps and payments.
/// While that service is not activated, nothing is sent or counted.
class AppMetricController : public Tracked {
public:
    static constexpr std::string_view KeyLevelCount = "am_level_count";

    /// Without a wrapper no advertisement is ever available.
    explicit AppMetricController(Ref<AdmobWrapper> admob);

    /// Null until the player has consented.
    static Ref<AppMetricController> Instance();

    void LevelStart(int levelNumber, const std::string& gameMode);
    /// Only the first after a start counts.
    void LevelFinish(const std::string& result);
    void MarkGameClosedPendingFinish() { LevelFinish("game_closed"); }

    /// The place under which the next advertisement of that type is reported.
    void SetAdsContext(AdType adType, Placement placement);
    void TrackAdsAvailable(AdType adType, Placement placement);
    void VideoAdsStarted(AdType adType, Placement placement, const std::string& result) const;
    void VideoAdsWatch(AdType adType, Placement placement, const std::string& result) const;

    void Tutorial(const std::string& stepName) const;
    /// The same, where nobody may have consented.
    static void ReportTutorial(const std::string& stepName);
    void PaymentSucceed(const std::string& inappId, const std::string& currency, float price,
                        const std::string& inappType, const std::string& inappSource) const;

private:
    EventParameters Level() const;
    void ReportAd(const std::string& name, AdType adType, Placement placement,
                  const std::string& result) const;
    void ReportWithLevel(const std::string& name, EventParameters parameters) const;

    Ref<AdmobWrapper> admob;
    int levelCount = 0;
    int currentLevelNumber = 0;
    std::string currentGameMode;
    float startTime = 0;
    bool inLevel = false;
    Placement rewardedPlacement = Placement::MultGoldAfterBattle;
    Placement interPlacement = Placement::MultGoldAfterBattle;
};
