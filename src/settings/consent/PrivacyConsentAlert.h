#pragma once

#include "ui/dialogs/AlertBase.h"

// Asks the player to accept the terms and the privacy policy, and lets them go on in no other way.
class PrivacyConsentAlert : public AlertBase {
public:
    static PrivacyConsentAlert* create() { return make<PrivacyConsentAlert>(); }

    bool init() override;

private:
    void addLinks();
    Node* addLink(const char* key, const char* address);
    void acceptAction();
};
