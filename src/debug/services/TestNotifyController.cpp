/*
 * Schedules local notifications from two buttons, and locks both until the last one is due. A
 * click passes through one of the two public methods to the common scheduling step, which also
 * starts a countdown. The update runs that countdown down and derives the state of both buttons
 * from it.
 */
#include "engine/data/DataCheck.h"
#include "engine/scene/Node.h"
#include "engine/ui/controls/Button.h"
#include "platform/Console.h"
#include "platform/device/Notifications.h"

/// Two buttons that schedule a notification, and are locked until it is due.
class TestNotifyController : public Component {
public:
    /// The first replaces its earlier notification, and the second adds one more.
    std::vector<Ref<Button>> bttns;
    float secondsToSame = 5, secondsToNew = 10;

    void Fields(FieldVisitor& v) override;
    // Start takes the buttons by index, so a shorter list would be read past its end.
    void Check() const override { RequireData(bttns.size() == 2, "two buttons"); }

    void Start() override {
        The<Notifications>().RegisterChannel({.id = channel, .name = "Bench"});
        bttns[0]->onClick.Add(*this, [this] { turnOnNotif(secondsToSame); });
        bttns[1]->onClick.Add(*this, [this] { turnOnNotifNew(secondsToNew); });
    }

    void Update() override {
        // The last step may leave the time a little below zero, which is why the buttons compare
        // with <= and not with equality.
        if (currentTime > 0)
            currentTime -= The<Clock>().Delta();
        for (const auto& button : bttns)
            button->interactable = currentTime <= 0;
    }

    void turnOnNotif(float time) { Schedule(sameId, time); }
    // Each press takes a fresh id, 1 and then 2, so an earlier notification is not replaced.
    void turnOnNotifNew(float time) { Schedule(id++, time); }

private:
    static constexpr auto channel = "bench";
    static constexpr int sameId = 50;

    void Schedule(int notification, float seconds) {
        The<Notifications>().Schedule({.id = notification,
                                       .channel = channel,
                                       .title = "Custom notification",
                                       .body = "Message",
                                       .largeIcon = "app_icon",
                                       .fireTime = The<Clock>().UtcNow() + TimeSpan::FromSeconds(seconds)});
        currentTime = seconds;
        Console::Info("Notification {} in {} s", notification, seconds);
    }

    float currentTime = 0;
    int id = 1;
};

COMPONENT(TestNotifyController, bttns, secondsToSame, secondsToNew)
