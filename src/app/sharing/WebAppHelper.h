#pragma once

#include "app/social/SocialRecords.h"

/// What a game inside a web page learns from that page.
namespace WebAppHelper {

/// The page answers with the message "Config" to the node of that name.
void GetConfigurationFromWeb(const std::string& nameGO);
/// By the address of the page; `None` outside one.
TypeAuthorization DetectTypeAuthorization(const std::string& url);
/// By the name that the page gives its platform.
TypeAuthorization GetTypeAuthorization(const std::string& type);
void BrowserBrand(const std::string& brend);

} // namespace WebAppHelper
