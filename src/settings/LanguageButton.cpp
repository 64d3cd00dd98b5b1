/*
 * Draws a language's name on a button, with one look when chosen and another when not. The table
 * supplies the text key and the placing, while the font follows the button's own language and not
 * the game's. ChoiceButton calls for a redraw whenever the chosen state changes.
 */
#include "settings/LanguageButton.h"

#include "ui/util/LocalizeUtil.h"
#include "ui/words/Words.h"

namespace {

// A chosen name makes way for the tick.
struct Name {
    Languages language;
    const char* key = nullptr;
    float y = 2;
    Vec2 chosenAt = {66, 3};
    float chosenScale = 1;
};
constexpr Name kNames[] = {
    {En, "Language.English"},
    {Ru, "Language.Russian"},
    {Pt, "Language.Portuguese", 2, {66, 3}, 0.88f},
    {Es, "Language.Spanish"},
    {Zh, "Language.SimpleChinese", 4, {66, 4}, 0.96f},
    {Zht, "Language.TraditionalChinese", -1, {66, -1}, 0.96f},
    {De, "Language.German", 2, {66, 3}, 0.96f},
    {It, "Language.Italian"},
    {Fr, "Language.French", 2, {66, 3}, 0.96f},
    {Ja, "Language.Japanese", -1, {56, -1}},
    {Ko, "Language.Korean", 4, {56, 4}},
    {Vi, "Language.Vietnamese", 2, {66, 4}, 0.8f},
    {Tr, "Language.Turkish"},
    {Th, "Language.Thai", 2, {66, 4}},
    {Id, "Language.Indonesian", 2, {66, 3}, 0.88f},
};

constexpr const char* kNormalFace = "LanguageAlert/ButtonNormal.png";
constexpr const char* kChosenFace = "LanguageAlert/ButtonSelect.png";
constexpr TextStyle kNormal{.size = 70, .color = {201, 95, 58}};
constexpr TextStyle kChosen{.size = 70, .outline = {{201, 95, 58}, 10}};

// The first entry whose set contains the language wins. Without one the result has a null key,
// which getLanguageName turns into an empty string.
Name nameOf(quarn2d::QNLanguageType language) {
    for (const Name& name : kNames) {
        if (name.language.contains(language)) return name;
    }
    return {};
}

}

bool LanguageButton::init(quarn2d::QNLanguageType language, const Callback& callback) {
    buttonSprite = frame(kNormalFace);
    if (!ChoiceButton::init(buttonSprite, callback)) return false;
    languageType = language;
    nameLabel = put(buttonSprite, literal("", kNormal));
    // The label must exist by now, since the look restyles it. This call is needed because
    // setSelected(false) on a new button returns without drawing.
    updateLook();
    nameLabel->setString(getLanguageName());
    return true;
}

std::string LanguageButton::getLanguageName() const {
    const char* key = nameOf(languageType).key;
    return key ? uiText(key) : "";
}

void LanguageButton::updateLook() {
    const Name name = nameOf(languageType);
    const bool isChosen = isStatusSelected();
    const std::string font = LocalizeUtil::getUIFontByLanguage(languageType);
    buttonSprite->setSpriteFrame(isChosen ? kChosenFace : kNormalFace);
    restyle(nameLabel, (isChosen ? kChosen : kNormal).inFont(font.c_str()));
    shift(nameLabel, isChosen ? name.chosenAt : Vec2(0, name.y));
    // A long name shrinks when chosen, as it has moved aside for the tick. Vietnamese moves 66 to
    // the right and goes down to 0.8; otherwise the scale returns to 1.
    nameLabel->setScale(isChosen ? name.chosenScale : 1);
}
