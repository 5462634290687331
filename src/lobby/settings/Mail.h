#pragma once

#include "engine/core/Globals.h"
#include "platform/device/UrlOpener.h"

namespace Mail {

/// Opens a draft in the player's mail program. Subject and body are escaped, a blank as "%20".
inline void CreateEmail(const std::string& emailTo, const std::string& subject,
                        const std::string& defaultbody) {
    The<UrlOpener>().OpenMail(emailTo, subject, defaultbody);
}

} // namespace Mail
