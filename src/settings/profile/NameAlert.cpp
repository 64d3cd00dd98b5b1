/*
 * Shows a text box with the present nickname and a button to confirm a new one. The text goes from
 * the box through editBoxReturn, which strips it and keeps the result in enteredName, and from
 * there confirmAction hands it to the profile. The button never reads the box itself.
 */
#include "settings/profile/NameAlert.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/profile/PlayerInfo.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{
    .background = {"Alert/AlertBG/AlertBG17.webp"},
    .title = {.key = "Avatar.Title.Name", .size = Fit(88, Ru(85), (Es | Id)(78), De(82)), .at = {-13.5f, 340}},
    .closeButton = {.at = {631.5f, 265.5f}},
    .offset = {5, 87.5f},
    .block = Frame::kNoBlock,
    .keepsAnimation = true,
    .backKey = Frame::BackKey::Off,
};
constexpr const char* kField = "Alert/NameAlert/NameBG.webp";
constexpr Spot kFieldAt{-3, 37.5f};
constexpr Size kBoxSize(1000, 180);
constexpr float kFontSize = 100;
constexpr Color4 kInk(201, 102, 53);
constexpr int kLongestName = 30;
constexpr Button kOK{.picture = "Alert/AlertBG/Button1.webp",
                     .at = {-4, -286},
                     .key = "Common.OK",
                     .style = edged(Fit(115, (Cjk | Vi)(105)), {0, 145, 0}, 6, {2, -2}),
                     .captionAt = {-2, Fit(10, (Zht | Ja)(4), Vi(7))}};

// By its code, whatever the device's locale.
bool isAllowed(char byte) {
    // Bytes are tested one by one. Those of a UTF-8 character beyond ASCII fall in none of the
    // ranges, whether char is signed or not, so such a character goes as a whole: "Zoë_7" becomes
    // "Zo_7". The range from '\t' to '\r' takes in tabs and line breaks.
    const auto isWithin = [byte](char first, char last) { return first <= byte && byte <= last; };
    return isWithin('a', 'z') || isWithin('A', 'Z') || isWithin('0', '9') || isWithin('\t', '\r') || byte == '_' ||
           byte == ' ';
}

PlayerInfo* profile() { return DataManager::currentUser()->getPlayerInfo(); }

}

bool NameAlert::init() {
    if (!initFrame(kFrame)) return false;
    disableTouchOutBlockClose();
    resources.load({.dropOnly = {kField}});
    put(container, picture(kField), kFieldAt);
    addTextBox();
    addButton(kOK, [this] { confirmAction(); });
    return true;
}

void NameAlert::addTextBox() {
    TextBox* box = put(container, TextBox::create(fitted(kBoxSize)), kFieldAt);
    box->setFont(kNumberFont, fitted(kFontSize));
    box->setFontColor(kInk);
    box->setTextHorizontalAlignment(TextHAlignment::Center);
    box->setOpacityCascading(true);
    box->setDelegate(this);
    box->setText(profile()->getNickName());
    box->setMaxLength(kLongestName);
}

void NameAlert::editBoxReturn(TextBox* box) {
    if (box->getText().empty()) return;
    enteredName = box->getText();
    std::erase_if(enteredName, std::not_fn(isAllowed));
    // The stripped text is written back so that the player sees what would be confirmed. If
    // nothing is left of it, the box is emptied and confirmAction turns the name down.
    box->setText(enteredName);
}

void NameAlert::confirmAction() {
    playButtonSound();
    // The nickname first shown in the box is not copied to enteredName, so without an accepted
    // entry the dialog just stays open.
    if (enteredName.empty()) return;
    profile()->confirmNickName(enteredName);
    close();
}
