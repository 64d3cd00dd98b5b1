/*
 * Lists the dialogs for settings, profile, consent, rating, updates and free coins, and how each
 * may be left. There is no test body here: the rows are data for EveryDialog, which gets them when
 * the table is constructed at program start. A row names a function that creates the dialog and,
 * where the dialog depends on it, the saved state to begin with.
 */
#include "prompts/EnvelopAlert.h"
#include "prompts/RateAlert.h"
#include "settings/LanguageAlert.h"
#include "settings/RestoreAlert.h"
#include "settings/SettingsAlert.h"
#include "settings/consent/PersonalizedAdsAlert.h"
#include "settings/consent/PrivacyConsentAlert.h"
#include "settings/profile/AvatarAlert.h"
#include "settings/profile/NameAlert.h"
#include "store/coins/FreeCoinAlert.h"
#include "tests/support/EveryDialog.h"

namespace {

// Turns a create function that needs an argument into one without, as the rows expect. The
// argument is part of the type list, so each use is a function of its own: of<RestoreAlert, true>
// calls RestoreAlert::create(true). Returning the common base lets different dialogs share one
// table.
template <class Dialog, auto kind> quarn2d::QNAlertBase* of() { return Dialog::create(kind); }

using enum RateAlert::RateType;

// What is listed under leftBy has to close the dialog, and what is under notLeftBy has to leave it
// open; a way in neither list is not covered by that row. A dialog that changes with its argument
// or with the player has a row for each case. FreeCoinsToDouble, for example, first turns the save
// into that of a regular player and also names the video button.
const EveryDialog kDialogs(
    "SettingsDialogs",
    {
        {.name = "Settings",
         .create = SettingsAlert::create,
         .leftBy = {"SettingsAlert/Close.png", Way::backKey, Way::tapOutside},
         .notLeftBy = {"Settings.Title.MoreGames"}},
        {.name = "Language", .create = LanguageAlert::create, .leftBy = {"Close0.webp", Way::backKey, Way::tapOutside}},
        {.name = "Restored", .create = of<RestoreAlert, true>, .leftBy = {"Common.OK", Way::backKey}},
        {.name = "NothingRestored", .create = of<RestoreAlert, false>, .leftBy = {Way::tapOutside}},
        {.name = "Profile",
         .create = AvatarAlert::create,
         .leftBy = {"Common.Confirm", "Close0.webp", Way::backKey, Way::tapOutside}},
        {.name = "Name",
         .create = NameAlert::create,
         .leftBy = {"Close0.webp"},
         .notLeftBy = {"Common.OK", Way::tapOutside}},
        {.name = "AdsAccepted",
         .create = of<PersonalizedAdsAlert, PersonalizedAdsType::Accepted>,
         .leftBy = {"Common.OK", "PersonalizedAdsAlert/Close.png", Way::backKey}},
        {.name = "AdsRejected",
         .create = of<PersonalizedAdsAlert, PersonalizedAdsType::Rejected>,
         .leftBy = {"AboutUs.UpdateConsents"}},
        {.name = "Tracking",
         .create = of<PersonalizedAdsAlert, PersonalizedAdsType::Tracking>,
         .leftBy = {"Common.Button.Continue"}},
        {.name = "Privacy",
         .create = PrivacyConsentAlert::create,
         .leftBy = {"PrivacyConsent.Accept"},
         .notLeftBy = {"PrivacyConsent.TermsofUse", Way::tapOutside}},
        {.name = "FreeCoins",
         .create = FreeCoinAlert::create,
         .leftBy = {"Common.Collect", Way::backKey},
         .notLeftBy = {Way::tapOutside}},
        {.name = "FreeCoinsToDouble",
         .save = [] { sample::become(SamplePlayer::Regular); },
         .create = FreeCoinAlert::create,
         .watch = "FreeCoinAlert/Video.png",
         .leftBy = {"Common.Collect"}},
        {.name = "NewVersion",
         .create = of<EnvelopAlert, EnvelopType::Update>,
         .leftBy = {"Common.Update", "EnvelopAlert/Close.png", Way::backKey}},
        {.name = "UpdateReward",
         .create = of<EnvelopAlert, EnvelopType::Claim>,
         .leftBy = {"Common.Button.Claim2", Way::backKey}},
        {.name = "HavingFun",
         .create = of<RateAlert, HavingFun>,
         .leftBy = {"Close0.webp", Way::backKey},
         .notLeftBy = {Way::tapOutside}},
        {.name = "Rate", .create = of<RateAlert, Rate>, .leftBy = {"RateAlert.Later", "RateAlert.RateNow"}},
        {.name = "Sorry", .create = of<RateAlert, Sorry>, .leftBy = {"RateAlert.Later", "RateAlert.ContactNow"}},
    });

}
