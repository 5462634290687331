/*
 * Describes the two consent tables by path and reading function, and lets the consent texts use
 * another language than the game.
 */
#include "app/consent/UserConsentSettings.h"

#include "engine/data/DataCheck.h"
#include "engine/data/DataFolder.h"

namespace {

template <class Asset> DataKind KindOf() {
    return {Asset::file, [](const std::string& path) { The<DataFolder>().Read<Asset>(path); }};
}

const DataKind kinds[] = {KindOf<UserConsentSettings>(), KindOf<UserConsentLocalization>()};

} // namespace

void UserConsentLocalization::SetLanguage(const std::string& code) {
    // Where no name is found for the code, the earlier choice stands.
    if (const auto name = The<Localization>().WithCode(code); !name.empty())
        chosen = name;
}

std::string UserConsentLocalization::Language() const {
    return chosen.empty() ? The<Localization>().Language() : chosen;
}
