/*
 * Draws one control for each kind of advertisement, chosen anew in each overlay pass from what the
 * ad service reports: a button that shows it, a label while it is on its way, or buttons that load
 * it. The callbacks of a shown advertisement add to one status text, which the overlay displays
 * and the console records.
 */
#include "engine/overlay/DebugPanel.h"
#include "platform/Console.h"
#include "shop/ads/AdmobWrapper.h"

/// Loads and shows both kinds of advertisement through a service of its own.
class TestAds : public DebugPanel {
public:
    void Start() override {
        ads = Make<AdmobWrapper>();
        ads->IntervalShowInterAds = 0;
    }

    void Update() override { ads->Update(); }

    void OnOverlay(Overlay& overlay) override {
        Offer(overlay, "INTER", "INTER");
        Offer(overlay, "REWARD", "Reward");
        overlay.Label(statusRewardFinish, {1000, 80});
    }

private:
    static constexpr auto place = "TestAds";
    static constexpr Vec2 buttonSize{300, 100};

    void Offer(Overlay& overlay, const std::string& kind, const std::string& nameInStatus) {
        // This has to be asked first, because the next branch also takes an advertisement that is
        // loaded but cannot be shown yet.
        if (ads->IsCanShow(kind)) {
            if (overlay.Button("Show " + kind, buttonSize))
                Show(kind, nameInStatus);
        } else if (ads->IsLoading(kind) || ads->IsLoaded(kind)) {
            overlay.Label("Loading " + kind);
        } else {
            for (const char* source : {"Test", "Real"})
                if (overlay.Button(fmt::format("Load {} {} ads", kind, source), buttonSize))
                    ads->Load(place, kind, {}, {});
        }
    }

    void Show(const std::string& kind, const std::string& nameInStatus) {
        SetStatus("Waite");
        // The callbacks copy the name, as they may run after this method has returned. They
        // append, so "Waite" grows to "Waite Award Reward!!!" and then to "Waite Award Reward!!!
        // Close Reward".
        ads->Show(
            place, kind, [=, this] { SetStatus(statusRewardFinish + " Award " + nameInStatus + "!!!"); },
            [=, this] { SetStatus(statusRewardFinish + " Close " + nameInStatus); });
    }

    void SetStatus(std::string status) {
        statusRewardFinish = std::move(status);
        Console::Info("{}", statusRewardFinish);
    }

    Owned<AdmobWrapper> ads;
    std::string statusRewardFinish;
};

REGISTER_COMPONENT(TestAds);
