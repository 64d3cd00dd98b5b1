/*
 * Lets the player try avatars and frames in two scrolling grids, one for each tab, and see the
 * pair in a preview. The preview node holds the current choice: a press on a cell changes it, and
 * the confirm button and the hints are worked out from it. The profile is written only when the
 * choice is confirmed with nothing in it locked. A locked choice leads to an offer if one of its
 * items is on sale, and otherwise to a hint that rises and fades.
 */
#include "settings/profile/AvatarAlert.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/profile/PlayerInfo.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "framework/presentation/scrolling/QNScrollMenu.h"
#include "offers/LiveOffer.h"
#include "offers/holiday/HolidayOfferAlert.h"
#include "settings/StretchedHint.h"
#include "settings/profile/AvatarConfirmButton.h"
#include "settings/profile/AvatarItem.h"
#include "settings/profile/AvatarPageButton.h"
#include "settings/profile/NameAlert.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/avatar/AvatarNode.h"
#include "ui/words/Words.h"

using namespace quarn2d;
using Look = AvatarConfirmButton::Look;

namespace {

constexpr Frame kFrame{.background = {"Alert/AlertBG/AlertBG18.webp"},
                       .title = {.key = "Avatar.Title.Avatar", .size = Fit(91, Ru(64)), .at = {-1.5f, 578}},
                       .closeButton = {.at = {836.5f, 497}},
                       .block = {.shift = -20, .extra = 40}};
constexpr Spot kPreviewAt{-649.5f, 169};
constexpr Button kNamePlate{.frame = "AvatarAlert/NameBG.png", .at = {-651.5f, -99}};
constexpr Button kPencil{.frame = "AvatarAlert/Edit.png", .at = {155.5f, -1}};
constexpr TextStyle kName{.font = kNumberFont, .size = 62, .color = {201, 102, 53}, .shadow = {Color4::White, {1, -1}}};
constexpr Spot kNameAt{-181, -0.5f};
constexpr float kNameWidth = 270;
constexpr Spot kAvatarTabAt{-49.5f, 322.5f};
constexpr Spot kFrameTabAt{504, 322.5f};
constexpr Spot kConfirmAt{1, -541};

constexpr const char* kPanel = "AvatarAlert/ContentBG.png";
constexpr Spot kPanelAt{226, 13};
constexpr Vec2 kGridTop(226.5f, 225);
constexpr float kGridHeight = 615;
constexpr int kColumns = 4;
constexpr Vec2 kStep(291, 283);
constexpr float kFirstColumnX = 204;
// Half a row with its margin above the first row's centre, and the same below the last: three rows
// make a content height of 2 * 283 + 304 = 870.
constexpr float kOuterRows = 2 * 152;
// Two rows are centred in the view; more begin this far above the foot of the grid.
constexpr float kTopOfTwoRows = 440;
constexpr float kLastRowY = 157;
// A cell stays pressed while the finger scrolls a little.
constexpr float kPressSlop = 150;

constexpr Vec2 kHintShadow(0, -1);
constexpr Spot kHintRise{0, 200};

PlayerInfo* profile() { return DataManager::currentUser()->getPlayerInfo(); }

const RefVector<AvatarItemData>& listOf(bool frames) {
    return frames ? profile()->getFrameList() : profile()->getAvatarList();
}

// Eight items give 1 and nine give 2. The cast comes before the subtraction, so an empty list
// gives -1 / 4 = 0 instead of a huge unsigned number.
int rowsBelowFirst(bool frames) { return (static_cast<int>(listOf(frames).size()) - 1) / kColumns; }

bool hasNew(bool frames) { return frames ? profile()->needHintNewFrame() : profile()->needHintNewAvatar(); }

// Returns null when nothing is on sale. The order of the list decides which offer comes up, so
// callers pass the item of the open tab first.
AvatarItemData* firstOnSale(const std::vector<AvatarItemData*>& items) {
    const auto found = std::ranges::find_if(items, &AvatarItemData::isPurchaseActive);
    return found == items.end() ? nullptr : *found;
}

}

bool AvatarAlert::init() {
    if (!initFrame(kFrame)) return false;
    avatarNode =
        put(container, AvatarNode::create(profile()->getCurrentAvatar(), profile()->getCurrentFrame()), kPreviewAt);
    addNamePlate();
    put(container, frame(kPanel), kPanelAt);
    // The masks are added after both grids to lie over cells cut off at the view's edges. The tabs
    // and grids must exist before showPage, which touches both.
    for (Page& page : pages) addGrid(page);
    put(container, frame("AvatarAlert/MaskUp.png"), kGridTop);
    put(container, frame("AvatarAlert/MaskDown.png"), kGridTop - Vec2(0, kGridHeight));
    for (Page& page : pages) addTab(page);
    showPage(pages.front());
    confirmButton = put(menu.get(), AvatarConfirmButton::create([this](MenuItem*) { confirmAction(); }), kConfirmAt);
    return true;
}

void AvatarAlert::loadResources() {
    using namespace SharedSkeletons;
    resources.load(
        {.sheets = {"Alert/AvatarAlert/AvatarAlert", "Alert/AvatarAlert/Avatar"},
         .spines = {AvatarAni9, AvatarAni10, AvatarAni11, AvatarAni12, FrameAni6, FrameAni7, FrameAni8, FrameAni9}});
}

void AvatarAlert::addNamePlate() {
    const auto nameAction = [this] {
        playButtonSound();
        showNameAlert();
    };
    Node* plate = addButton(kNamePlate, nameAction)->getSpriteNode();
    nameLabel = put(plate, literal("", kName), kNameAt, {.anchor = At::Left});
    putButton(putMenu(plate), kPencil, nameAction);
}

void AvatarAlert::addGrid(Page& page) {
    // The panel's picture is made here just to measure it; the grid gets the same width.
    const float width = layoutWidth(frame(kPanel));
    const float height = rowsBelowFirst(page.isFrames) * kStep.y + kOuterRows;
    page.grid = QNScrollLayer::create(fitted(Size(width, kGridHeight)), fitted(Size(width, height)));
    page.grid->setDirection(QNScrollLayer::Direction::Vertical);
    page.grid->setOpacityCascading(true);
    put(container, page.grid, kGridTop, {.anchor = At::Top});
}

void AvatarAlert::addTab(Page& page) {
    using Tag = AvatarPageButton::PageTag;
    // The page is captured by reference, which holds because pages belongs to this dialog, as the
    // tab does.
    page.tab = AvatarPageButton::create(page.isFrames ? Tag::Frame : Tag::Avatar, [this, &page](MenuItem*) {
        if (page.tab->isStatusSelected()) return;
        playButtonSound();
        showPage(page);
    });
    put(menu.get(), page.tab, page.isFrames ? kFrameTabAt : kAvatarTabAt);
}

void AvatarAlert::playEntrance() {
    for (Page& page : pages) reloadGrid(page);
    updateConfirmButton();
    reloadNameLabel();
}

void AvatarAlert::reloadGrid(Page& page) {
    page.grid->removeAllChildren();
    // The selected cell goes with the removed children, so the pointer must not outlive them.
    page.selected = nullptr;
    auto* cells = QNScrollMenu::create();
    cells->setMoveToCancenl(fitted(kPressSlop));
    page.grid->addChild(cells);

    const int rowsBelow = rowsBelowFirst(page.isFrames);
    // The last row's centre is at 157, so three rows begin at 2 * 283 + 157 = 723.
    const float top = rowsBelow < 2 ? kTopOfTwoRows : rowsBelow * kStep.y + kLastRowY;
    const AvatarItemData* choice = getChoice(page);
    int index = 0;
    for (AvatarItemData* item : listOf(page.isFrames)) {
        auto* cell = AvatarItem::create(
            item, [this, &page](MenuItem* sender) { selectAction(page, static_cast<AvatarItem*>(sender)); });
        // Compared by ID with what the preview shows. If the choice is not in the list, no cell is
        // selected and the confirm button stays disabled.
        const bool isChosen = choice && item->getID() == choice->getID();
        // Item 5 is in the second column of the second row, at x = 204 + 291 and 283 below the
        // top. The chosen cell has a higher z order to lie over its neighbours.
        put(cells, cell, {kFirstColumnX + index % kColumns * kStep.x, top - index / kColumns * kStep.y},
            {.from = At::BottomLeft, .z = isChosen ? 1 : 0});
        cell->setSelected(isChosen);
        if (isChosen) page.selected = cell;
        ++index;
    }

    // Three rows of 870 in a view of 615 hide 255, and the offset of -255 shows the first row.
    // Content that fits needs no scrolling, so touch is turned off.
    const float hidden = page.grid->getScrollSize().height - fitted(kGridHeight);
    if (hidden > 0) {
        page.grid->setContentOffset({0, -hidden}, false);
    } else {
        page.grid->disableTouch();
    }
}

void AvatarAlert::reloadNameLabel() {
    nameLabel->setString(profile()->getNickName());
    shrinkTo(nameLabel, kNameWidth);
}

void AvatarAlert::updateConfirmButton() {
    if (!pages[0].selected || !pages[1].selected) return confirmButton->show(Look::Disabled);
    const std::vector<AvatarItemData*> locked = getLockedChoices();
    // One buyable item is enough for the purchase look, even if the other locked one cannot be
    // bought.
    confirmButton->show(locked.empty() ? Look::Normal : firstOnSale(locked) ? Look::Purchase : Look::Disabled);
}

void AvatarAlert::showPage(const Page& shown) {
    for (const Page& page : pages) {
        page.tab->setSelected(&page == &shown);
        // Only the tab that is not open points to its new items.
        page.tab->setHinting(&page != &shown && hasNew(page.isFrames));
        page.grid->setVisible(&page == &shown);
    }
}

void AvatarAlert::selectAction(Page& page, AvatarItem* cell) {
    playButtonSound();
    AvatarItemData* item = cell->getAvatarItemData();
    item->unhint();
    if (page.selected) {
        page.selected->setSelected(false);
        page.selected->setZOrder(0);
    }
    page.selected = cell;
    cell->setSelected(true);
    cell->setZOrder(1);
    // The preview has to change before updateConfirmButton, which reads the choice back from it.
    page.isFrames ? avatarNode->reloadFrame(item) : avatarNode->reloadAvatar(item);
    updateConfirmButton();
    // A locked item that is on sale gives no hint here, as the confirm button then offers the
    // purchase.
    if (item->isLock() && !item->isPurchaseActive()) showHint(item->getHintMessage());
}

void AvatarAlert::confirmAction() {
    if (confirmButton->getConfirmTag() == Look::Normal) {
        storeChoice();
        playButtonSound();
        return close();
    }
    const bool offers = confirmButton->getConfirmTag() == Look::Purchase;
    // Only the purchase look searches for a sale; a disabled button goes straight to the hint.
    const AvatarItemData* onSale = offers ? firstOnSale(getLockedChoices()) : nullptr;
    onSale ? showOffer(onSale) : showHint();
}

void AvatarAlert::storeChoice() {
    // Runs only under the normal look, so both parts are chosen and unlocked. The save comes last
    // to include both selections and the cleared hints.
    profile()->selectFrame(avatarNode->getFrameData());
    avatarNode->getFrameData()->unhint();
    profile()->selectAvatar(avatarNode->getAvatarData());
    avatarNode->getAvatarData()->unhint();
    profile()->save();
}

void AvatarAlert::showOffer(const AvatarItemData* item) {
    // An offer already pushed carries this tag, so a second press does not stack another on it.
    if (getChildByTag(alertTag())) return;
    const HolidaySaleType holiday = item->getHoliday();
    // A holiday not named here falls through to the Halloween offer.
    const LiveOffer offer = holiday == HolidaySaleType::Christmas      ? LiveOffer::Christmas
                            : holiday == HolidaySaleType::LunarNewYear ? LiveOffer::LunarNewYear
                            : holiday == HolidaySaleType::Valentine    ? LiveOffer::Valentine
                                                                       : LiveOffer::Halloween;
    HolidayOfferAlert* alert = createOfferAlert(offer, StoreSource::Avatar);
    if (!alert) return showHint();
    alert->setNeedDisplayLastChance(true);
    pushAlert(alert);
}

// Two fingers can press the name and its pencil.
void AvatarAlert::showNameAlert() {
    NameAlert* entry = isMoving() || getChildByTag(alertTag()) ? nullptr : NameAlert::create();
    if (!entry) return;
    // The name may have been changed in the entry dialog, so the label is read again and shrunk to
    // fit as that one goes.
    entry->willDismissCallback = [this](QNAlertBase*) { reloadNameLabel(); };
    entry->showInNode(this);
}

void AvatarAlert::showHint() {
    // Shows just the first message that is not empty, starting with the item of the open tab.
    for (const AvatarItemData* item : getLockedChoices()) {
        if (const std::string message = item->getHintMessage(); !message.empty()) return showHint(message);
    }
}

void AvatarAlert::showHint(const std::string& message) {
    if (message.empty()) return;
    if (!hint) {
        // Made at the first message and reused afterwards, one step above the menu so that the
        // buttons do not cover it.
        hint = put(container, StretchedHint::create("AvatarAlert/HintBG.png", kHintShadow), {},
                   {.z = menu->getZOrder() + 1});
    }
    // show stops the previous run and sets full opacity, so the fade's start at zero and the
    // return to the resting place must follow it.
    hint->show(message);
    hint->fitIntoWindow();
    hint->setOpacity(0);
    shift(hint, {});
    hint->runAction(moveTo(2, pointIn(container, kHintRise)));
    // The fades and the pause add up to 0.46 + 1.08 + 0.46 = 2 seconds, the time of the rise, so
    // the hint vanishes as it arrives.
    hint->runAction(sequence({fadeIn(0.46f), delay(1.08f), fadeOut(0.46f), hide()}));
}

AvatarItemData* AvatarAlert::getChoice(const Page& page) const {
    return page.isFrames ? avatarNode->getFrameData() : avatarNode->getAvatarData();
}

std::vector<AvatarItemData*> AvatarAlert::getLockedChoices() const {
    std::vector<AvatarItemData*> locked;
    for (const Page& page : pages) {
        AvatarItemData* item = getChoice(page);
        // The open tab's item is put in front and the other at the back, whichever page comes
        // first. With the frames open and both locked, the frame leads, and its offer or hint is
        // the one shown.
        if (item && item->isLock()) locked.insert(page.tab->isStatusSelected() ? locked.begin() : locked.end(), item);
    }
    return locked;
}
