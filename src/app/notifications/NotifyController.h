#pragma once

#include "app/notifications/INotifyController.h"
#include "engine/core/Tracked.h"

/// Puts notifications on the device's list, in the language of the moment.
class NotifyController : public Tracked, public INotifyController {
public:
    NotifyController();

    using INotifyController::StartNotify;
    void StartNotify(int id, int64_t seconds, const std::string& title, const std::string& msg,
                     const std::string& shortMsg) override;
    void StopNotify(int id) override;
};

/// Counts the reminders after one, two, three, five and seven days from now.
void RestartReturnReminders(INotifyController& notify);
