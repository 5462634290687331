/*
 * Reading the whole dialog clears the unread count; a new message is stored before listeners are
 * told.
 */
#include "app/spare/Talk.h"

#include <fmt/format.h>

std::string Talk::GetDialogAsString() {
    UnreadMsg = 0;
    return fmt::to_string(fmt::join(dialog, "\n"));
}

void Talk::AddMessage(std::string msg) {
    dialog.push_back(std::move(msg));
    onUpdateTalk.Raise(*this);
}
