#pragma once

#include "ui/dialogs/AlertTouchBase.h"

#include <array>

class MoreGamesPage;
class SettingAvatarItem;
class StretchedHint;

namespace quarn2d {
class QNArray;
class QNEvent;
}

// The player's profile and switches on one page, and our other games on a second. It only changes AppSettings, which
// reach the disk with the application's data.
class SettingsAlert : public AlertTouchBase {
public:
    static SettingsAlert* create() { return make<SettingsAlert>(); }

    bool init() override;
    void close() override { leave(Bar::ShownBefore); }
    void loadResources() override;

    // Android's store gives purchases back by itself, so no button leads to these.
    void restoreAction();
    void purchaseRestoreCompleted(quarn2d::QNEvent* event);
    void purchaseRestoreFailed(quarn2d::QNEvent*) { showRestoreResultAlert(nullptr); }
    void showRestoreResultAlert(const quarn2d::QNArray* transactions);
    bool hasTransactionRestored() const { return transactionRestored; }

private:
    enum class Page { Settings, MoreGames };
    enum class Wide { Language, Notifications, Contact, About };
    enum class Switch { Effects, Music, Hints, Vibration };

    struct Captioned {
        Sprite* picture = nullptr;
        LabelExt* label = nullptr;
    };

    void addTab(Page page);
    void addNamePlate(Menu* pageMenu);
    void addWideButton(Menu* pageMenu, Wide which, ButtonAction action);
    void addSwitch(Menu* pageMenu, Switch which);

    void selectPage(Page page);
    void setSwitch(Switch which, bool on, bool withHint);
    void showHint(const std::string& message);
    void reloadTab(Page page);
    void reloadWideButton(Wide which);
    void reloadAllLabel();

    void avatarAction();
    void languageAction();
    void notificationsAction();

    Page selectedPage = Page::Settings;
    std::array<Captioned, 2> tabs;
    // The pictures are their icons.
    std::array<Captioned, 4> wideButtons;
    std::array<Sprite*, 4> switchIcons{};
    Node* settingsPageNode = nullptr;
    MoreGamesPage* moreGamesPage = nullptr;
    SettingAvatarItem* avatarItem = nullptr;
    StretchedHint* hint = nullptr;
    bool transactionRestored = false;
};
