/*
 * Keeps the player's answers in the settings store, so that a later run finds them. That a
 * question was ever answered is told by the presence of its key, not by the value.
 */
#include "app/consent/UserConsentContext.h"

#include "app/consent/UserConsentManager.h"
#include "platform/storage/Settings.h"

namespace {

constexpr auto gdprKey = "cons", attKey = "consatt", cmpKey = "conscmp", versionKey = "consver";

} // namespace

bool UserConsentContext::GdprEverAnswered() const {
    return The<Settings>().Has(gdprKey);
}

bool UserConsentContext::GdprConsent() const {
    return The<Settings>().GetInt(gdprKey) > 0;
}

// Storing 1 makes both GdprEverAnswered() and GdprConsent() true. Deleting the key instead of
// storing 0 makes GdprStep show its window again.
void UserConsentContext::SetGdprConsent(bool given) {
    given ? The<Settings>().SetInt(gdprKey, 1) : The<Settings>().Delete(gdprKey);
}

bool UserConsentContext::AttEverAnswered() const {
    return The<Settings>().Has(attKey);
}

void UserConsentContext::SetAttAnswered() {
    // Only the fact of an answer is kept here, not whether tracking was allowed.
    The<Settings>().SetInt(attKey, 1);
}

bool UserConsentContext::CmpEverShown() const {
    return The<Settings>().Has(cmpKey);
}

void UserConsentContext::SetCmpAnswered() {
    The<Settings>().SetInt(cmpKey, 1);
}

void UserConsentContext::ResetCmpAnswered() {
    The<Settings>().Delete(cmpKey);
}

void UserConsentContext::SaveVersionOfUcmAsCurrent() {
    The<Settings>().SetText(versionKey, version);
    UserConsentManager::Log(fmt::format("Save current version of UCM: {}!", version));
}
