/*
 * Lays out up to four parts, each a number and a unit picture, in one row from days to seconds.
 * Every change of a text or a distance ends in sortItems, which works out all positions and the
 * node's size anew. The nodes of a part are made when it first gets a text, and are hidden rather
 * than removed when the text becomes empty.
 */
#include "ui/time/LocalizedTime.h"

#include "framework/presentation/language/QNLanguageManager.h"
#include "framework/presentation/language/QNLocalizedFile.h"
#include "ui/util/Fitted.h"
#include "ui/util/SpriteUtil.h"

#include <algorithm>

using namespace quarn2d;

// Below the folder, in the order of the units.
static constexpr const char* kUnitPictures[] = {"D/D.png", "H/H.png", "M/M.png", "S/S.png"};

LocalizedTime::LocalizedTime() : disCommon(fitted(5)), disBetweenUnits(fitted(20)), disWithFullName(fitted(20)) {}

bool LocalizedTime::init(const std::string& days, const std::string& hours, const std::string& minutes,
                         const std::string& seconds, const std::string& newFolder, bool newShortUnits) {
    if (!Node::init()) return false;
    // The folder has to be known before updateTime, which makes the pictures from it.
    folder = newFolder;
    shortUnits = newShortUnits;
    updateTime(days, hours, minutes, seconds);
    return true;
}

void LocalizedTime::updateTime(const std::string& days, const std::string& hours, const std::string& minutes,
                               const std::string& seconds) {
    update({{Days, days}, {Hours, hours}, {Minutes, minutes}, {Seconds, seconds}});
}

void LocalizedTime::update(std::initializer_list<std::pair<Unit, const std::string&>> texts) {
    for (const auto& [unit, text] : texts) setText(unit, text);
    // Laid out once, after all the texts are set.
    sortItems();
}

void LocalizedTime::setText(Unit unit, const std::string& text) {
    Part& part = parts[unit];
    // Also keeps an empty text from reaching setVisible on a part that has no nodes yet, since its
    // stored text is empty too.
    if (text == part.text) return;
    part.text = text;
    if (!text.empty() && !part.number) {
        part.number = QNLabelSpriteFrame::create(text, folder);
        part.unit = SpriteUtil::createWithSpriteFrameName(
            QNLocalizedFile::sharedInstance()->getLocalizedFile(folder + kUnitPictures[unit], false));
        addChild(part.number);
        addChild(part.unit);
    }
    if (!text.empty()) part.number->setString(text);
    part.setVisible(part.isShown());
}

void LocalizedTime::Part::setVisible(bool visible) const {
    number->setVisible(visible);
    unit->setVisible(visible);
}

void LocalizedTime::change(float& value, float newValue) {
    value = newValue;
    sortItems();
}

bool LocalizedTime::hasSpaceBetweenUnits() {
    const QNLanguageType language = QNLanguageManager::currentGameLanguage();
    return language != QNLanguageType::SimplifiedChinese && language != QNLanguageType::TraditionalChinese &&
           language != QNLanguageType::Japanese;
}

bool LocalizedTime::hasSpaceWithFullName() {
    // Korean is the difference: it spaces its parts but puts no extra space before a full unit
    // name.
    return hasSpaceBetweenUnits() && QNLanguageManager::currentGameLanguage() != QNLanguageType::Korean;
}

void LocalizedTime::sortItems() {
    // With the distances 5, 20 and 20, full names in English get 25 before the unit and 25 between
    // parts; short ones get 5 and 25.
    const float beforeUnit = disCommon + (!shortUnits && hasSpaceWithFullName() ? disWithFullName : 0);
    const float betweenParts = disCommon + (hasSpaceBetweenUnits() ? disBetweenUnits : 0);

    float height = 0;
    for (const Part& part : parts) {
        if (!part.isShown()) continue;
        part.number->setCharacterOffset({disCommon, 0});
        part.number->setScale(numLabelScale);
        part.unit->setScale(unitSpriteScale);
        height = std::max({height, part.number->getContentSize().height, part.unit->getContentSize().height});
    }

    float x = 0;
    auto place = [&x, height](Node* node) {
        const float width = node->getContentSize().width * node->getScale();
        // Places by the middle. With scale 1, a number 40 wide stands at 20 and, after a gap of 5,
        // a unit 30 wide at 60; x is then 75.
        node->setPosition(x + width / 2, height / 2);
        x += width;
    };
    for (const Part& part : parts) {
        if (!part.isShown()) continue;
        // The first part shown gets no gap before it, whichever unit it is.
        if (x > 0) x += betweenParts;
        place(part.number);
        x += beforeUnit;
        place(part.unit);
    }
    setContentSize({x, height});
}
