/*
 * Grows a row of buttons leftwards from the settings button, over a shared background, and shrinks
 * it again. init places the buttons and starts the unfolding, and a switch writes straight to the
 * app settings. The settings button, the exit or a tap outside the background leads to
 * closeMenuAction, which folds the row and takes the layer out of the scene. The flag open links
 * the two animations, so that a late step of the opening cannot enable a menu that is already
 * closing.
 */
#include "puzzle/scene/SettingLayer.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/app/AppSettings.h"
#include "engine/actions/Actions.h"
#include "engine/controls/Menu.h"
#include "engine/controls/ToggleItem.h"
#include "engine/events/Touch.h"
#include "ui/words/Words.h"

namespace {
// From the lower right corner.
constexpr Spot kButtonAt{-113, 120};
constexpr float kButtonDistance = 171;
// The anchor lies about 89 per cent across the picture, on the settings button, so the background
// grows out of that button and shrinks back into it.
constexpr Vec2 kBackgroundAnchor{0.8891352f, 0.5f};
constexpr float kBackgroundShift = -2;

// When each button, from right to left, begins to come and to go.
constexpr float kUnfoldStep = 0.05f;
// Indexed like the list of buttons, so a further button needs a further delay. The exit goes first
// and the settings button last.
constexpr float kFoldDelays[] = {0.24f, 0.14f, 0.1f, 0.08f, 0.04f};
constexpr float kReadyTime = 0.3f;
// Must outlast the slowest part of the folding: the settings button needs 0.24 + 0.1 = 0.34 s, and
// so does the background.
constexpr float kFoldTime = 0.4f;

struct Switch {
    const char* name;
    bool (AppSettings::*isOn)() const;
    void (AppSettings::*set)(bool);
};
constexpr Switch kSwitches[] = {
    {"Shake", &AppSettings::getIsVibrationOn, &AppSettings::setIsVibrationOn},
    {"Sound", &AppSettings::getIsBackgroundSoundOn, &AppSettings::setIsBackgroundSoundOn},
    {"Effect", &AppSettings::getIsEffectSoundOn, &AppSettings::setIsEffectSoundOn},
};

MainSpriteItem* face(const std::string& name, const MenuItem::Callback& callback = nullptr) {
    return MainSpriteItem::create("GameLayer/Settings/" + name + ".png", callback);
}

void flip(const Switch& setting) {
    playButtonSound();
    AppSettings* settings = DataManager::sharedAppSettings();
    const bool on = !(settings->*setting.isOn)();
    (settings->*setting.set)(on);
    // Only the background music has to start or stop at once; for the other two switches the
    // stored value is enough.
    if (setting.set != &AppSettings::setIsBackgroundSoundOn) return;
    if (!on) {
        SoundManager::stopBGM();
    } else if (!SoundManager::isPlayingBackground()) {
        SoundManager::playGameBGM();
    }
}

void unfold(Node* node, float wait, float growTime, float fadeTime) {
    node->setVisible(wait == 0);
    node->setOpacity(0);
    node->setScale(0);
    node->runAction(sequence({delay(wait), show(), spawn({backOut(scaleTo(growTime, 1)), sineOut(fadeIn(fadeTime))})}));
}
}

Vec2 settingButtonPosition(const Node* layer) {
    return pointIn(layer, kButtonAt, {.from = At::BottomRight, .safe = true});
}

bool SettingLayer::init() {
    if (!Layer::init()) return false;
    setAnchorIgnoredForPosition(false);
    setAnchorPoint({});
    Vec2 place = settingButtonPosition(this);
    background = put(this, frame("GameLayer/Settings/BGOn.png"), {}, {.anchor = kBackgroundAnchor});
    background->setPosition(place + fitted(kBackgroundShift, 0));

    menu = putMenu(this);
    buttons.append(face("Settings", [this](MenuItem*) { closeMenuAction(); }));
    addSwitches();
    buttons.append(face("Exit", [this](MenuItem*) { exitAction(); }));
    for (Node* button : buttons) {
        put(menu, button)->setPosition(place);
        place.x -= fitted(kButtonDistance);
    }

    listenToTouches(false);
    openMenuAction();
    return true;
}

void SettingLayer::addSwitches() {
    for (const Switch& setting : kSwitches) {
        const std::string name = setting.name;
        // The callback may hold a reference to its row, because kSwitches lives as long as the
        // program. Index 0 is the On picture, 1 the Off one.
        auto* toggle =
            ToggleItem::create([&setting](MenuItem*) { flip(setting); }, {face(name + "On"), face(name + "Off")});
        toggle->setSelectedIndex((DataManager::sharedAppSettings()->*setting.isOn)() ? 0 : 1);
        buttons.append(toggle);
    }
}

void SettingLayer::openMenuAction() {
    open = true;
    menu->setEnabled(false);
    unfold(background, 0, 0.35f, 0.35f);
    for (std::size_t index = 0; index < buttons.size(); ++index)
        unfold(buttons[index], index * kUnfoldStep, 0.4f, 0.3f);
    // If the layer was closed within these 0.3 s, open is false by now and the menu stays
    // disabled.
    runAfter(this, kReadyTime, [this] { menu->setEnabled(open); });
}

void SettingLayer::closeMenuAction() {
    // A second call does nothing, so the folding and the removal are started only once.
    if (!std::exchange(open, false)) return;
    menu->setEnabled(false);
    background->runAction(sequence({sineOut(spawn({scaleTo(0.34f, 0, 1), fadeOut(0.25f)})), hide()}));
    for (std::size_t index = 0; index < buttons.size(); ++index) {
        FiniteAction* exit = index == 0 ? fadeOut(0.1f) : spawn({scaleTo(0.02f, 0), sineOut(fadeOut(0.02f))});
        buttons[index]->runAction(sequence({delay(kFoldDelays[index]), exit, hide()}));
    }
    runAction(sequence({delay(kFoldTime), removeSelf()}));
}

void SettingLayer::exitAction() {
    playButtonSound();
    if (!exitCallback) return;
    // The layer must outlive this call, since it is folded afterwards.
    exitCallback();
    closeMenuAction();
}

bool SettingLayer::onTouchBegan(Touch* touch, Event*) {
    beganOutside = !background->containsWorldPoint(touch->getLocation());
    return true;
}

void SettingLayer::onTouchEnded(Touch* touch, Event*) {
    // A tap has to begin and end outside the background, and it counts only once the menu is
    // enabled, so none can close the row while it is still unfolding.
    if (beganOutside && menu->isEnabled() && !background->containsWorldPoint(touch->getLocation())) closeMenuAction();
}
