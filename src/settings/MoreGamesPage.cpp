/*
 * Lays out a vertical list of promoted games, each a picture with a play button over its lower
 * part. The list is built from the promotion manager's items, and the buttons are remembered so
 * that their captions can be written again after a change of language. Captions therefore come
 * after the list. Pictures, buttons and trims are stacked in that order, so the trims hide what
 * scrolls past the edges.
 */
#include "settings/MoreGamesPage.h"

#include "app/phone/PromoteManager.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "framework/presentation/scrolling/QNScrollMenu.h"
#include "framework/presentation/services/QNAppHelper.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr float kListWidth = 1560;
constexpr float kListMargin = 25;
// From the end of the list to the middle of its first picture, and from there to the next.
constexpr float kFirstEntry = 311.5f;
constexpr float kEntryStep = 550;
constexpr float kButtonDrop = 168;

constexpr TextStyle kPlayNow = edged(Fit(75, Cjk(68), Fr(60), Vi(70)), {0, 145, 0}, 5, {3, -3});
constexpr Spot kPlayNowAt{0, Fit(12, (Zht | Ja)(6))};

// They cover the edges under which the list disappears.
struct Trim {
    const char* frame;
    Vec2 at;
    float rotation = 0;
};
constexpr Trim kTrims[] = {
    {"SettingsAlert/CornerLB.png", {-819, -469}},       {"SettingsAlert/CornerLT.png", {-819, 468}},
    {"SettingsAlert/CornerRB.png", {817.5f, -469}},     {"SettingsAlert/CornerRT.png", {817.5f, 468}},
    {"SettingsAlert/CornerMark.png", {1.5f, 470}, 180}, {"SettingsAlert/CornerMark.png", {1.5f, -475}},
};

// Each button carries its own game, so this one function serves the whole list. The cast holds
// because the list makes no other kind of button.
void playMoreGameAction(MenuItem* sender) {
    playButtonSound();
    const PromoteItem* game = static_cast<MoreGameItem*>(sender)->getPromoteItem();
    if (QNAppHelper::isInstalledApp(game->getUrlScheme())) {
        QNAppHelper::openInstalledApp(game->getUrlScheme());
    } else {
        QNAppHelper::showStore(game->getAppID(), game->getMarketID());
    }
}

}

MoreGameItem* MoreGameItem::create(PromoteItem* item, Node* picture, const Callback& callback) {
    return make<MoreGameItem>(item, picture, callback);
}

// Defined here and not in the header, where PromoteItem is only declared: the RefPtr member may
// need the full type to release it.
MoreGameItem::MoreGameItem() = default;
MoreGameItem::~MoreGameItem() = default;

bool MoreGameItem::init(PromoteItem* item, Node* picture, const Callback& callback) {
    promoteItem = item;
    return MainSpriteItem::init(picture, callback);
}

bool MoreGamesPage::init() {
    // If the background frame can't be had, an empty sprite takes its place, and init fails only
    // when that fails too.
    if (!initWithSpriteFrameName("SettingsAlert/MoreGameBG.png") && !Sprite::init()) return false;
    setOpacityCascading(true);
    addList();
    reloadPlayNowLabel();
    for (const Trim& trim : kTrims) put(this, ::frame(trim.frame), trim.at, {.z = 3, .rotation = trim.rotation});
    return true;
}

void MoreGamesPage::addList() {
    const RefVector<PromoteItem>& games = PromoteManager::sharedInstance()->getItems();
    const Size view(layoutWidth(this), layoutHeight(this) - 2 * kListMargin);
    // Three games need 2 * 311.5 + 550 * 2 = 1723. The signed size matters: with no games the
    // count less one is -1, where an unsigned one would wrap to a huge number.
    const float height = 2 * kFirstEntry + kEntryStep * (std::ssize(games) - 1);
    auto* list = QNScrollLayer::create(fitted(view), fitted(Size(kListWidth, height)));
    list->setDirection(QNScrollLayer::Direction::Vertical);
    list->setOpacityCascading(true);
    put(this, list, {0, -kListMargin}, {.from = At::TopLeft, .anchor = At::TopLeft});
    auto* buttons = QNScrollMenu::create();
    list->addChild(buttons, 2);

    // Places count up from the bottom of the list, so the first game starts near the top. With
    // three games the middles are at 1411.5, 861.5 and 311.5.
    Vec2 place(view.width / 2, height - kFirstEntry);
    for (PromoteItem* game : games) {
        const std::string file = "Alert/SettingsAlert/" + game->getImage() + ".webp";
        resources.load({.dropOnly = {file}});
        put(list, picture(file), place, {.from = At::BottomLeft, .z = 1});
        playNowButtons.push_back(::frame("SettingsAlert/MoreGameButton.png"));
        put(buttons, MoreGameItem::create(game, playNowButtons.back(), playMoreGameAction),
            place - Vec2(0, kButtonDrop), {.from = At::BottomLeft});
        place.y -= kEntryStep;
    }
    list->setContentOffset(fitted(0, view.height - height), false);
}

void MoreGamesPage::reloadPlayNowLabel() {
    for (Sprite* button : playNowButtons) {
        // The old caption goes first, or the new one would lie on top of it.
        button->removeAllChildren();
        put(button, text("Common.Button.PlayNow", kPlayNow), kPlayNowAt);
    }
}
