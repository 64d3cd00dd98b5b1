/*
 * Runs the settings dialog, which has two pages under tabs: the player's own settings and a list
 * of other games. Both pages are built at the start and switching only shows one and hides the
 * other. Buttons come from tables indexed by enum, and the pictures and labels they create are
 * kept so that they can be redrawn. A tap writes the app's settings first and then refreshes the
 * look from them. The language and avatar dialogs report back through a callback when they are
 * about to close.
 */
#include "settings/SettingsAlert.h"

#include "app/purchase/IAPManager.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/app/AppSettings.h"
#include "data/player/UserData.h"
#include "engine/controls/Menu.h"
#include "framework/core/QNArray.h"
#include "framework/core/events/QNEvent.h"
#include "framework/presentation/services/QNAppHelper.h"
#include "settings/AboutUsAlert.h"
#include "settings/LanguageAlert.h"
#include "settings/MoreGamesPage.h"
#include "settings/RestoreAlert.h"
#include "settings/StretchedHint.h"
#include "settings/profile/AvatarAlert.h"
#include "settings/profile/SettingAvatarItem.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr Frame kFrame{.background = {"Alert/AlertBG/SettingsBG2.webp", {-4.5f, -0.5f}},
                       .scale = DeviceUtil::getAlertScaleForPad,
                       .block = {.shift = -20, .extra = 40}};
constexpr Button kClose{.frame = "SettingsAlert/Close.png", .box = kCloseBox, .at = {826, 527}};
constexpr Spot kNamePlateAt{58.5f, 307.5f};
constexpr Spot kMoreGamesAt{0, -83};
constexpr TextStyle kVersion{.font = kNumberFont, .size = 64, .color = {222, 127, 76}};
constexpr Spot kVersionAt{716, -544};
constexpr Spot kHintAt{0, 192};
constexpr Vec2 kHintShadow(3, -3);

struct Tab {
    const char* key;
    Spot at;
};
// Indexed by Page, so the entries must stand in the order of that enum.
constexpr Tab kTabs[] = {{"Settings.Title.Settings", {-388, 507.5f}}, {"Settings.Title.MoreGames", {382, 507.5f}}};
constexpr const char* kSelectedTab = "SettingsAlert/PageSelect.png";
constexpr const char* kOtherTab = "SettingsAlert/PageNormal.png";
constexpr TextStyle kTabTitle{
    .size = Fit(73, (Vi | Id)(70)), .color = {201, 102, 53}, .shadow = {Color4::White, {1, -1}}};
constexpr Fit kTabTitleY(0, (Zht | Ja)(-3), Vi(-1.5f));
constexpr float kSelectedTabRaise = 17.5f;
constexpr float kOtherTabRaise = 23;

// A picture, and the text that goes with it.
struct Face {
    const char* icon;
    const char* key;
};

struct WideButton {
    Spot at;
    Face face;
    Fit size;
    Fit x;
};
constexpr Fit kWideSize(74, (Cjk | Vi)(72), It(68), De(65), (Es | Id)(70));
// Indexed by Wide, so a new entry must take the place its enum value has. The notifications entry
// describes the state in which they are on; the face below replaces its picture and text when they
// are off.
constexpr WideButton kWideButtons[] = {
    {{-390, 62.5f},
     {"SettingsAlert/IconLanguage.png", "Settings.Button.Language"},
     kWideSize,
     Fit(35, Ru(25), Pt(45), Chinese(56), De(43), (Es | Th)(40), Ja(50), Id(55))},
    {{401, 62.5f},
     {"SettingsAlert/IconNotificationsOn.png", "Settings.NotificationsOn"},
     Fit(64, Ru(57), Pt(68), Es(62), (Cjk | Vi)(72), De(48), It(55), Th(74), Id(58)),
     Fit(56, Ru(54), Pt(59))},
    {{-390, -167.5f},
     {"SettingsAlert/IconContactUs.png", "Settings.Button.ContactUs"},
     kWideSize,
     Fit(30, Ru(20), Pt(48), (Es | It)(35), Chinese(56), De(38), Ja(45), Th(40), Id(55))},
    {{401, -167.5f},
     {"SettingsAlert/IconAboutGame.png", "Common.AboutTheGame"},
     Fit(68, (Ru | Pt | Fr | Tr | Th)(74), (Es | Id)(70), (Cjk | Vi)(72), De(65)),
     Fit(56, Ru(43), (Tr | De)(50))},
};
constexpr Face kNotificationsOff{"SettingsAlert/IconNotificationsOff.png", "Settings.NotificationsOff"};
// The size is filled in for each button when its label is styled.
constexpr TextStyle kWideCaption = edged(0, {0, 158, 0}, 5, {2, -2});
constexpr Fit kWideCaptionY(6, (Zht | Ja)(3), Vi(4.5f));
constexpr Spot kWideIconAt{Fit(-265, Ru(-270), Chinese(-230)), 1};

// One round switch. The pointers to the getter and the setter let the same code read and write
// whichever setting the entry names.
struct RoundButton {
    float x;
    bool (AppSettings::*isOn)() const;
    void (AppSettings::*set)(bool);
    Face on;
    Face off;
};
// Indexed by Switch, so the order must follow that enum. A setter paired with the wrong getter
// would make a tap change one setting while the icon tells of another.
constexpr RoundButton kSwitches[] = {
    {-384,
     &AppSettings::getIsEffectSoundOn,
     &AppSettings::setIsEffectSoundOn,
     {"SettingsAlert/IconEffectOn.png", "Settings.EffectOn"},
     {"SettingsAlert/IconEffectOff.png", "Settings.EffectOff"}},
    {-128,
     &AppSettings::getIsBackgroundSoundOn,
     &AppSettings::setIsBackgroundSoundOn,
     {"SettingsAlert/IconMusicOn.png", "Settings.MusicOn"},
     {"SettingsAlert/IconMusicOff.png", "Settings.MusicOff"}},
    {128,
     &AppSettings::getIsHintsOn,
     &AppSettings::setIsHintsOn,
     {"SettingsAlert/IconHintsOn.png", "Settings.HintsOn"},
     {"SettingsAlert/IconHintsOff.png", "Settings.HintsOff"}},
    {384,
     &AppSettings::getIsVibrationOn,
     &AppSettings::setIsVibrationOn,
     {"SettingsAlert/IconShakeOn.png", "Settings.VibrationOn"},
     {"SettingsAlert/IconShakeOff.png", "Settings.VibrationOff"}},
};
constexpr float kSwitchY = -422.5f;

AppSettings* settings() { return DataManager::sharedAppSettings(); }

template <class Enum> constexpr std::size_t indexOf(Enum value) { return static_cast<std::size_t>(value); }

}

// The order matters at the end: selectPage touches both pages and both tabs, so all four must have
// been made before it.
bool SettingsAlert::init() {
    if (!initFrame(kFrame)) return false;
    addCloseButton(kClose);
    addTab(Page::Settings);
    addTab(Page::MoreGames);

    settingsPageNode = put(container, group());
    Menu* pageMenu = putMenu(settingsPageNode);
    addNamePlate(pageMenu);
    addWideButton(pageMenu, Wide::Language, [this] { languageAction(); });
    addWideButton(pageMenu, Wide::Notifications, [this] { notificationsAction(); });
    addWideButton(pageMenu, Wide::Contact, QNAppHelper::showContactEmail);
    addWideButton(pageMenu, Wide::About, [this] { pushAlert(AboutUsAlert::create()); });
    for (Switch which : {Switch::Effects, Switch::Music, Switch::Hints, Switch::Vibration}) addSwitch(pageMenu, which);
    put(settingsPageNode, literal("V " + DataManager::sharedAppInfo()->localAppVersionStr(), kVersion), kVersionAt);

    moreGamesPage = put(container, MoreGamesPage::create(), kMoreGamesAt);
    selectPage(Page::Settings);
    return true;
}

void SettingsAlert::loadResources() {
    resources.load({.sheets = {"Alert/SettingsAlert/SettingsAlert", "Alert/AvatarAlert/Avatar"},
                    .dropOnly = {"Alert/AlertBG/Hint.webp"}});
}

// Only the title gives way under the finger.
void SettingsAlert::addTab(Page page) {
    const Tab& look = kTabs[indexOf(page)];
    Captioned& tab = tabs[indexOf(page)];
    tab.picture = put(container, frame(page == selectedPage ? kSelectedTab : kOtherTab), look.at);
    // The button's face is an empty group as large as the tab's picture. The picture itself stays
    // outside it, which is why the whole tab takes the touch but only the label moves.
    Node* face = group({layoutWidth(tab.picture), layoutHeight(tab.picture)});
    tab.label = put(face, text(look.key, kTabTitle));
    addButton(face, look.at, [=, this] {
        playButtonSound();
        selectPage(page);
    });
}

void SettingsAlert::addNamePlate(Menu* pageMenu) {
    const auto open = [this] { avatarAction(); };
    avatarItem = SettingAvatarItem::create(DataManager::currentUser()->getPlayerInfo(), open);
    putButton(pageMenu, avatarItem, kNamePlateAt, open);
}

void SettingsAlert::addWideButton(Menu* pageMenu, Wide which, ButtonAction action) {
    const WideButton& look = kWideButtons[indexOf(which)];
    Sprite* face = frame("SettingsAlert/ButtonGreen.png");
    // The label starts out empty. The reload just below gives it its text, its place and the right
    // icon, so the first look and later ones come from the same code.
    wideButtons[indexOf(which)] = {put(face, frame(look.face.icon)),
                                   put(face, literal("", kWideCaption.sized(look.size)))};
    reloadWideButton(which);
    // The sound is played here for all wide buttons, so their actions must not play it again.
    // avatarAction is not opened through this wrapper and plays its own.
    putButton(pageMenu, face, look.at, [action = std::move(action)] {
        playButtonSound();
        action();
    });
}

void SettingsAlert::addSwitch(Menu* pageMenu, Switch which) {
    const RoundButton& look = kSwitches[indexOf(which)];
    Sprite* face = frame("SettingsAlert/ButtonGreenCircle.png");
    switchIcons[indexOf(which)] = put(face, frame(look.on.icon));
    // The setting is read anew at each tap and then reversed, so the button keeps no copy that
    // could fall out of step.
    putButton(pageMenu, face, {look.x, kSwitchY}, [this, which, isOn = look.isOn] {
        playButtonSound();
        setSwitch(which, !(settings()->*isOn)(), true);
    });
    // Writes the stored value back unchanged in order to choose the right icon, without a hint.
    // For the music it also brings the sound into line: if it is on and nothing is playing,
    // opening the settings starts it.
    setSwitch(which, (settings()->*look.isOn)(), false);
}

void SettingsAlert::selectPage(Page page) {
    // Set before the tabs are reloaded, because reloadTab compares each page with it. Choosing the
    // page already shown is harmless and simply redraws both tabs.
    selectedPage = page;
    settingsPageNode->setVisible(page == Page::Settings);
    moreGamesPage->setVisible(page == Page::MoreGames);
    reloadTab(Page::Settings);
    reloadTab(Page::MoreGames);
}

// Only the music has to be told: the other settings are read by whoever is about to heed them.
void SettingsAlert::setSwitch(Switch which, bool on, bool withHint) {
    const RoundButton& look = kSwitches[indexOf(which)];
    const Face& face = on ? look.on : look.off;
    (settings()->*look.set)(on);
    switchIcons[indexOf(which)]->setSpriteFrame(face.icon);
    // The hint takes its text at the moment of the tap, so it follows the current language without
    // being reloaded.
    if (withHint) showHint(uiText(face.key));
    if (which != Switch::Music) return;
    if (!on) {
        SoundManager::stopBGM();
    } else if (!SoundManager::isPlayingBackground()) {
        SoundManager::playRoomBGM();
    }
}

void SettingsAlert::showHint(const std::string& message) {
    // Made at the first need and then used again, with a new message each time.
    if (!hint) hint = put(container, StretchedHint::create("SettingsAlert/HintBG.png", kHintShadow), kHintAt);
    hint->show(message);
    // The hint stays for 0.2 seconds, fades for 0.3 and is then hidden, half a second in all.
    hint->runAction(sequence({delay(0.2f), fadeOut(0.3f), hide()}));
}

void SettingsAlert::reloadTab(Page page) {
    const auto& [picture, label] = tabs[indexOf(page)];
    const bool isSelected = page == selectedPage;
    picture->setSpriteFrame(isSelected ? kSelectedTab : kOtherTab);
    restyle(label, kTabTitle);
    label->setString(uiText(kTabs[indexOf(page)].key));
    // The label's height is the language's own correction plus a raise that depends on the tab's
    // state. A Japanese title gets -3 + 17.5 = 14.5 on the chosen tab and -3 + 23 = 20 on the
    // other.
    shift(label, {0, kTabTitleY.get() + (isSelected ? kSelectedTabRaise : kOtherTabRaise)});
}

void SettingsAlert::reloadWideButton(Wide which) {
    const WideButton& look = kWideButtons[indexOf(which)];
    // Only notifications have a second face; the other wide buttons always show the one in the
    // table.
    const bool isOff = which == Wide::Notifications && !settings()->getIsNotificationsOn();
    const Face& face = isOff ? kNotificationsOff : look.face;
    const auto& [icon, label] = wideButtons[indexOf(which)];
    icon->setSpriteFrame(face.icon);
    // Placed again at every reload because the spot depends on the language: -265 as a rule, but
    // -230 for Chinese.
    shift(icon, kWideIconAt);
    restyle(label, kWideCaption.sized(look.size));
    label->setString(uiText(face.key));
    shift(label, {look.x, kWideCaptionY});
}

// Writes the visible texts again after a change of language. Selecting the current page once more
// renews both tab titles. The round switches are left out, since they show icons only.
void SettingsAlert::reloadAllLabel() {
    selectPage(selectedPage);
    for (Wide which : {Wide::Language, Wide::Contact, Wide::About, Wide::Notifications}) reloadWideButton(which);
    moreGamesPage->reloadPlayNowLabel();
}

void SettingsAlert::avatarAction() {
    playButtonSound();
    AvatarAlert* picker = AvatarAlert::create();
    if (!picker) return;
    // The name plate is refreshed as the picker starts to close, so a new avatar is already in
    // place when the settings are seen again.
    picker->willDismissCallback = [this](QNAlertBase*) {
        if (avatarItem) avatarItem->updateAvatarItem();
    };
    pushAlert(picker);
}

void SettingsAlert::languageAction() {
    LanguageAlert* languages = LanguageAlert::create();
    if (!languages) return;
    // LanguageAlert applies a choice at once and stays open, so the player may try several. The
    // texts here are renewed once, when it is about to close.
    languages->willDismissCallback = [this](QNAlertBase*) { reloadAllLabel(); };
    pushAlert(languages);
}

void SettingsAlert::notificationsAction() {
    // The setting changes first, since the reload reads it to choose between the two faces.
    settings()->setIsNotificaitonsOn(!settings()->getIsNotificationsOn());
    reloadWideButton(Wide::Notifications);
}

void SettingsAlert::restoreAction() { IAPManager::sharedInstance()->restorePurchasedProducts(); }

void SettingsAlert::purchaseRestoreCompleted(QNEvent* event) {
    // A missing event, or one that carries something other than an array, becomes null and is then
    // shown as nothing restored.
    showRestoreResultAlert(event ? dynamic_cast<QNArray*>(event->getUserData()) : nullptr);
}

void SettingsAlert::showRestoreResultAlert(const QNArray* transactions) {
    // While the dialog is moving a result is passed over: no message appears and the flag below
    // stays as it is.
    if (isMoving()) return;
    const bool restored = transactions && !transactions->empty();
    // Once true it stays true. If a first restore returns two purchases and a second none, the
    // flag still says that something was restored, though the second message says nothing was.
    transactionRestored = transactionRestored || restored;
    // Shown in the parent, so the result is a neighbour of this dialog and not a child that would
    // move or fade with it.
    if (RestoreAlert* result = RestoreAlert::create(restored)) result->showInNode(getParent());
}
