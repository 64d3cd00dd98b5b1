/*
 * Builds a scrolling grid of language buttons, three to a row, with one tick that moves to the
 * chosen one. Opening marks the current language without changing anything. A tap stores the new
 * language, moves the tick, rewrites the title and then posts the event. The buttons, the tick and
 * the title must exist before the first selection or a tap reaches them.
 */
#include "settings/LanguageAlert.h"

#include "data/DataManager.h"
#include "data/app/AppSettings.h"
#include "framework/core/events/QNEventCenter.h"
#include "framework/presentation/language/QNLanguageManager.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "framework/presentation/scrolling/QNScrollMenu.h"
#include "settings/LanguageButton.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr Frame kFrame{.background = {"Alert/AlertBG/LanguageBG.webp", {0, 3}},
                       .title = {.at = {-1, 550}},
                       .closeButton = {.at = {806.5f, 470}},
                       .block = {.shift = -24, .extra = 60}};
constexpr TextStyle kTitle = edged(90, {177, 53, 5}, 5, {4, -4});
constexpr Spot kTitleAt{0, Fit(11, (Zh | Ko)(9), (Zht | Ja)(3))};

constexpr Spot kPanelAt{0, -24};
constexpr float kGridMargin = 30;
constexpr int kColumns = 3;
// From the middle of the panel.
constexpr Vec2 kFirstButton(-523, 448);
constexpr Vec2 kStep(528, 194);
// What the first and the last row take of the grid's height, with their margins.
constexpr float kOuterRows = 2 * 220;
constexpr float kMarkX = -150;

}

bool LanguageAlert::init() {
    resources.load({.sheets = {"Alert/LanguageAlert/LanguageAlert"}});
    if (!initFrame(kFrame)) return false;
    reloadTitleLabel();
    addGrid();
    selectLanguage(QNLanguageManager::currentGameLanguage());
    return true;
}

void LanguageAlert::addGrid() {
    const std::vector<QNLanguageType>& languages = QNLanguageManager::sharedInstance()->getAllSupportLanguage();
    const int count = static_cast<int>(languages.size());
    Sprite* panel = put(container, frame("LanguageAlert/SelectBG.png"), kPanelAt);
    const Size size(layoutWidth(panel), layoutHeight(panel));
    const Size view(size.width, size.height - 2 * kGridMargin);
    // The outer rows have a fixed share and each row between them adds one step. With 15
    // languages, (15 - 1) / 3 - 1 gives 3 inner rows, so the height is 3 * 194 + 440 = 1022.
    const Size content(size.width, ((count - 1) / kColumns - 1) * kStep.y + kOuterRows);
    auto* grid = QNScrollLayer::create(fitted(view), fitted(content));
    grid->setDirection(QNScrollLayer::Direction::Vertical);
    grid->setOpacityCascading(true);
    put(panel, grid, {0, -kGridMargin}, {.from = At::TopLeft, .anchor = At::TopLeft});

    auto* buttons = QNScrollMenu::create();
    grid->addChild(buttons);
    for (int i = 0; i < count; ++i) {
        const QNLanguageType language = languages[i];
        // The remainder gives the column and the whole division the row, counted downwards. Index
        // 4 is column 1 in row 1, which is (-523 + 528, 448 - 194) = (5, 254) from the middle of
        // the panel.
        const Vec2 place = Vec2(size) / 2 + kFirstButton + Vec2(i % kColumns * kStep.x, -(i / kColumns) * kStep.y);
        auto* button = LanguageButton::create(language, [=, this](MenuItem*) { selectAction(language); });
        languageButtons.push_back(put(buttons, button, place, {.from = At::BottomLeft}));
    }
    markSprite = put(grid, frame("LanguageAlert/Mark.png"), {}, {.z = 2});
    // The offset is the view's height less the content's, so the top of the list meets the top of
    // the view and the first row shows.
    grid->setContentOffset(fitted(0, view.height - content.height), false);
}

void LanguageAlert::selectAction(QNLanguageType language) {
    playButtonSound();
    // The manager and the saved setting change first and the event goes out last, so whoever hears
    // it already finds the new language.
    QNLanguageManager::sharedInstance()->setCurrentGameLanguage(language);
    DataManager::sharedAppSettings()->setLanguageSetting(language);
    selectLanguage(language);
    reloadTitleLabel();
    QNEventCenter::sharedInstance()->postEvent(kEventLanguageChanged);
}

void LanguageAlert::selectLanguage(QNLanguageType language) {
    for (LanguageButton* button : languageButtons) {
        button->setSelected(button->getLanguage() == language);
        // If no button has this language, the tick stays where it was.
        if (button->isStatusSelected()) markSprite->setPosition(button->getPosition() + fitted(kMarkX, 0));
    }
}

void LanguageAlert::reloadTitleLabel() {
    restyle(titleLabel, kTitle);
    titleLabel->setString(uiText("Language.Title"));
    shift(titleLabel, kTitleAt);
}
