/*
 * Shows a hint and a buy button, and records whether that button closed the dialog. buyAction sets
 * the tag and then closes; any other way out leaves it at None. No purchase starts here: acting on
 * the tag is up to the opener.
 */
#include "merge/store/MoneyNotEnoughAlert.h"

#include "ui/words/Words.h"

namespace {
constexpr Frame kFrame{
    .background = {"Merge/AlertBG/AlertBG40.webp", {0, -26.5f}},
    .title = {.key = "MergeShop.Cash.Title",
              .size = Fit(104, Ru(71), Chinese(100), De(79), It(77), Fr(102), Ja(98), Ko(97), (Vi | Tr)(93), Id(75)),
              .at = {0, 417.5f},
              .plate = "Merge/AlertBG/TitleBG6.webp",
              .edge = {10, 100, 192}},
    .closeButton = {.at = {653, 317.5f}},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = {.shift = -33, .extra = 46},
};

constexpr TextStyle kHint{.size = Fit(82, Th(86)),
                          .color = {213, 115, 61},
                          .shadow = {Color4::White, {0, 2.5f}},
                          .wrap = Fit(1120, Ru(1050), It(1070), (Ja | Vi)(1000), Ko(960), Tr(950)),
                          .lineSpacing = 24};
constexpr Spot kHintAt{0, 2.5f};

constexpr Fit kBuySize(105, Ru(76), Pt(90), Es(95), (Chinese | Fr | Ko)(100), (De | Tr)(96), It(91), Ja(98), Th(110),
                       Id(74));
constexpr Button kBuy{.picture = "Alert/AlertBG/Button2.webp",
                      .at = {0, -413},
                      .key = "MergeShop.Cash.Button",
                      .style = edged(kBuySize, {0, 145, 0}, 5, {4, -4}),
                      .captionAt = {0, Fit(10, (Zht | Ja)(6))}};
}

bool MoneyNotEnoughAlert::init() {
    // Comes first because the hint is put into the frame's container. If it fails, init stops
    // before adding the text and the button.
    if (!initFrame(kFrame)) return false;
    put(container, text("MergeShop.Cash.Infor", kHint), kHintAt);
    addButton(kBuy, [this] { buyAction(); });
    return true;
}

void MoneyNotEnoughAlert::buyAction() {
    playButtonSound();
    // Set before close, so that the answer is already in place for whoever reads it when the
    // dialog goes.
    pressedTag = ButtonTag::Buy;
    close();
}
