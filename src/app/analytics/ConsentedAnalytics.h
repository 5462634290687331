#pragma once

#include "engine/core/Ref.h"

class IMyAdvertisement;
class Node;

/// Starts the services that need the player's consent, with their bridges. Calling it again reports nothing
/// twice.
void StartConsentedAnalytics(Node& startNode, const Ref<IMyAdvertisement>& advertisement);
