/*
 * Two scoped enumerations about notifications; neither converts to an integer implicitly.
 */
#pragma once

enum class NotificationEvent { OpenMainMenu, OpenShop };

enum class NotificationType { News, Sale, Tips, Tutorial };
