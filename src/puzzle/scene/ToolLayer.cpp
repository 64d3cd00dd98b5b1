/*
 * Turns a tap on a hammer into a hint, a sale or a hammer made ready for the board.
 * toolSelectedAction decides which; selectTool then stores the hammer's ID in the game data, and
 * hideBlackMask clears it again. A button can change its parent: it sits in the bar menu, moves to
 * a menu above the mask while chosen, or is lent to a tutorial, which then takes the place of the
 * mask. selectedButton remembers what has to be undone, and the callbacks tell the owner about the
 * mask and the shop.
 */
#include "puzzle/scene/ToolLayer.h"

#include "data/DataManager.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "engine/render/ColorLayer.h"
#include "engine/scene/Director.h"
#include "framework/core/events/QNEventCenter.h"
#include "framework/presentation/scrolling/QNScrollMenu.h"
#include "guide/LevelGuideLayer.h"
#include "guide/model/LevelGuideStepCfg.h"
#include "level/PropAlert.h"
#include "puzzle/effects/GameResLoader.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/scene/ToolInfoNode.h"
#include "puzzle/scene/ToolMenuItem.h"
#include "puzzle/view/PageGeometry.h"
#include "rewards/Landing.h"
#include "ui/animation/Figures.h"
#include "ui/places/Places.h"
#include "ui/util/DeviceUtil.h"
#include "ui/words/Words.h"

namespace {
struct Tool {
    PropID id;
    Place place;
    float y;
    // How a tutorial names it.
    GuideMaskPos spot;
};
// init builds the buttons from these rows, and onGuideStepChange searches them for the spot that a
// tutorial names.
constexpr Tool kTools[] = {
    {PropID::HammerCross, Place::HammerCross, 2.5f, GuideMaskPos::CrossHammer},
    {PropID::Hammer, Place::Hammer, 258.5f, GuideMaskPos::Hammer},
    {PropID::HammerColor, Place::HammerColor, -253.5f, GuideMaskPos::ColorHammer},
};

// The bar stays below the mask, and the lifted button comes above it.
constexpr int kMaskZOrder = 1;
constexpr int kLiftedZOrder = 2;
constexpr std::uint8_t kMaskOpacity = 200;
constexpr float kMaskFadeTime = 0.12f;
// Above the middle of the window, and left of the board.
constexpr float kDescriptionY = 80;
constexpr float kDescriptionGap = 30;

// A page that scrolls shows only a part of its columns.
float shownWidthOf(const TilePage* page) {
    // For a page with three columns more than a screen holds, three tile sides are taken off.
    // Without a page nothing is.
    const int hidden = page ? std::max(page->totalColNum() - kMaxTileColNumOneScreen, 0) : 0;
    return getPageContentSize(page).width - hidden * tileSide();
}

void moveInto(Node* menu, Node* button) {
    // Leaving the old parent may drop the last reference, so one is held until the new parent has
    // the button. Without the cleanup its running actions survive the move.
    RefPtr<Node> held = button;
    button->removeFromParentAndCleanup(false);
    menu->addChild(button);
}
}

void ToolLayer::notifyHammerChanged() { quarn2d::QNEventCenter::sharedInstance()->postEvent(kEventHammerChanged); }

ToolLayer::ToolLayer() = default;
ToolLayer::~ToolLayer() = default;

bool ToolLayer::init(GameData* data) {
    if (!Node::init()) return false;
    gameData = data;
    Sprite* background = picture(GameResLoader::sharedInstance()->gameToolBGTextureFile());
    setContentSize(background->getContentSize());
    put(this, background);

    barMenu = quarn2d::QNScrollMenu::create();
    barMenu->setPosition({});
    // The scene would take a tap on a button for one on the board, and hide the hint that the tap is about.
    barMenu->setSwallowingTouches(true);
    addChild(barMenu);
    auto onTap = [this](MenuItem* button) { toolSelectedAction(static_cast<ToolMenuItem*>(button)); };
    for (const Tool& tool : kTools) {
        Prop* prop = DataManager::currentUser()->getProp(tool.id);
        buttons.append(put(barMenu, ToolMenuItem::create(data, prop, onTap), {0, tool.y}));
        markPlace(buttons.back(), tool.place);
    }

    // A button that is just counting up a purchase ignores this and reloads when it has finished.
    listen(this, kEventHammerChanged, [this] {
        for (ToolMenuItem* button : buttons) button->reloadNumber();
    });
    return true;
}

void ToolLayer::setEnabled(bool enabled) {
    for (ToolMenuItem* button : buttons) button->setEnabled(enabled);
}

ToolMenuItem* ToolLayer::getButton(PropID id) const {
    for (ToolMenuItem* button : buttons) {
        if (button->getProp()->getID() == id) return button;
    }
    return nullptr;
}

void ToolLayer::toolSelectedAction(ToolMenuItem* button) {
    // Once the goal is reached a tap has no effect, not even a sound.
    if (gameData->getGoal()->isCompleted()) return;
    playButtonSound();
    Prop* prop = button->getProp();
    if (!prop->isUnlock()) return unlockHint.toggle(this, button, prop);

    hideUnlockHint();
    // A free hammer can be chosen even when the player owns none; the shop opens only if it is
    // neither free nor in stock.
    prop->isFree() || prop->getNum() > 0 ? selectTool(button) : offerMore(prop);
}

void ToolLayer::selectTool(ToolMenuItem* button) {
    selectedButton = button;
    gameData->setReadyUsePropID(button->getProp()->getID());
    button->selectProp();
    // During a tutorial the guide is told of the choice, and the button stays where the guide has
    // put it, without a mask.
    if (levelGuide) {
        levelGuide->onToolSelect();
    } else {
        if (!liftedMenu) liftedMenu = putMenu(this, kLiftedZOrder);
        moveInto(liftedMenu, button);
        showBlackMask(button->getProp());
    }
    tell(showToolMaskCallback);
}

void ToolLayer::showBlackMask(Prop* prop) {
    const Size window = Director::sharedInstance()->getWindowSize();
    if (!mask) {
        // Made once and then reused. The inverse scale cancels that of this layer, so the mask
        // covers the window at its true size.
        mask = put(this, ColorLayer::create({0, 0, 0}), {}, {.z = kMaskZOrder, .scale = 1 / getScale()});
        mask->setAnchorIgnoredForPosition(false);
        mask->setPosition(toNode(Vec2(window) / 2));
        description =
            put(mask, ToolInfoNode::create(prop), {0, kDescriptionY}, {.scale = DeviceUtil::getToolInfoScaleForPad()});
    }
    description->updateProp(prop);
    const float margin = (window.width - shownWidthOf(gameData->currentTilePage()) * getPageScale(window)) / 2;
    // The text's right edge keeps a gap to the board, but its centre never goes left of the middle
    // of the margin. Taking fitted sizes as they are, a margin of 600 and a width of 412 give 600
    // - 30 - 206 = 364; a margin of 400 would give 164, so 200 is used.
    description->setPositionX(std::max(margin - fitted(kDescriptionGap + layoutWidth(description) / 2), margin / 2));

    mask->setVisible(true);
    mask->setOpacity(0);
    mask->runAction(fadeTo(kMaskFadeTime, kMaskOpacity));
}

void ToolLayer::hideBlackMask() {
    tell(hideToolMaskCallback);
    gameData->setReadyUsePropID(PropID::None);
    setVisibleIfAny(mask, false);
    // Cleared before the button is reset. With nothing chosen the method ends below, after the
    // callback and the clearing of the ID, which happen in either case.
    ToolMenuItem* button = std::exchange(selectedButton, nullptr);
    if (!button) return;
    button->unselectProp();
    // A button that the tutorial has borrowed comes back with the end of its step.
    if (button->getParent() == liftedMenu) moveInto(barMenu, button);
}

void ToolLayer::offerMore(Prop* prop) {
    // The tag marks an open offer in the parent, so further taps do not stack a second one on it.
    if (getParent()->getChildByTag(kPropAlertTag)) return;
    PropAlert* offer = PropAlert::create(prop, PropTag::Buy, gameData->getLevel());
    if (!offer) return;
    offer->setGameData(gameData);
    // The button is found here because prop came from one of this layer's buttons, so the lookup
    // cannot give null.
    offer->buySuccessCallback = [button = getButton(prop->getID())](auto*) { button->runNumAddAction(); };
    offer->didCloseCallback = [this](auto*) { tell(shopClosedCallback); };
    offer->showInNode(getParent());
    offer->setTag(kPropAlertTag);
    tell(shopShownCallback);
}

void ToolLayer::setLevelGuide(LevelGuideLayer* guide) { levelGuide = guide; }

void ToolLayer::guideComplete() { levelGuide = nullptr; }

void ToolLayer::onGuideStepChange(LevelGuideStepCfg* step) {
    if (!levelGuide || !step || step->getGuideType() != GuideType::SelectTool || !step->getGuideRoundMask()) return;
    const Tool* tool = std::ranges::find(kTools, step->getGuideRoundMask()->getMaskPos(), &Tool::spot);
    if (tool == std::end(kTools)) return;
    ToolMenuItem* button = getButton(tool->id);
    // The button leaves this layer's scale behind when the guide takes it, so it has to carry that
    // scale itself.
    button->setScale(getScale());
    levelGuide->setExtraNode(button, true);
}

void ToolLayer::onGuideStepComplete(Node* lent) {
    if (!lent) return;
    // Taken before the move, while the button still has the guide's transform. Converted back into
    // the bar's coordinates below, it keeps the button at the same point on the screen.
    const Vec2 place = lent->toWorldFromAnchor({});
    moveInto(barMenu, lent);
    lent->setScale(1);
    lent->setPosition(barMenu->toNode(place));
}
