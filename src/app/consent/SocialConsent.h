#pragma once

/// Tells the social network's service whether it may collect data, and starts it first where needed.
void SwitchSocialConsent(bool consent);
