/*
 * Shows a single mission on a card and switches between three looks: a go button while it is
 * unfinished, a claim button once it is complete, and a stamp once it is claimed. init builds the
 * parts empty, and reload fills them from the mission and picks the look. Taps are passed to the
 * two callbacks with the card itself as argument; the card does not change the mission on its own.
 */
#include "events/daily/missions/DailyMissionsCard.h"

#include "data/DataManager.h"
#include "data/daily/MissionData.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "framework/presentation/scrolling/QNScrollMenu.h"
#include "ui/words/Words.h"

namespace {

constexpr DigitStyle kProgress{"DailyMissions/ProgressNum/"};
constexpr DigitStyle kValue{"DailyMissions/ValueNum/"};
constexpr TextStyle kDescription{
    .size = Fit(50, Th(56)), .color = {205, 91, 35}, .shadow = {Color4::White, {2, -2}}, .wrap = 400};

constexpr Spot kButtonAt{-2, -272};
constexpr Button kClaim{
    .picture = "DailyMissions/AlertBG/Button18.webp",
    .at = kButtonAt,
    .key = "Common.Button.Claim2",
    .style = edged(Fit(78, (Es | Fr)(75), (Cjk | Id)(66), It(73), (Vi | Tr)(70)), {189, 91, 0}, 4, {2, -2}),
    .captionAt = {0, Fit(6, Pt(10), (Zht | Ja)(3), Tr(2))}};
constexpr Button kGo{.picture = "DailyMissions/AlertBG/Button17.webp",
                     .at = kButtonAt,
                     .key = "Common.Go",
                     .style = edged(Fit(78, (Ru | Cjk | It | Vi)(70), Th(72)), {0, 145, 0}, 4, {2, -2}),
                     .captionAt = {1, Fit(6, Ja(4), Th(0), Id(9))}};
constexpr TextStyle kStamp{.size = Fit(55, (Ru | Vi)(41), Es(52), It(53), Tr(51), Th(60)), .color = {236, 151, 81}};
constexpr Spot kStampTextAt{0, Fit(5, (Zht | Ja)(2.5f), (Vi | Th)(1))};

// Some languages need a little help to break a mission's text well.
TextStyle adaptDescription(MissionID id) {
    // Each override starts from the shared size or width and then names the languages that differ,
    // so the rest keep the common value. BuildSlot, for example, wraps at 350 in Japanese and at
    // 400 elsewhere, and its size drops from 50 to 45 in German only.
    const Fit& size = kDescription.size;
    const Fit& width = kDescription.wrap;
    switch (id) {
    case MissionID::WinLevels:
    case MissionID::WinMoreLevels:
    case MissionID::Retired:
        return kDescription.wrapped({width, Ja(350)});
    case MissionID::BuildSlot:
        return kDescription.sized({size, De(45)}).wrapped({width, Ja(350)});
    case MissionID::UseHammer:
        return kDescription.wrapped({width, (Ja | Vi)(370)});
    case MissionID::PlayOn:
        return kDescription.sized({size, Ru(48), (Es | It | Fr)(47)}).wrapped({width, Ko(380)}, {0, Pt(-2)});
    case MissionID::CompleteCollectStage:
        return kDescription.wrapped({width, (Ja | Tr)(390)}, {0, Vi(-4)});
    case MissionID::WatchCoinVideo:
        return kDescription.sized({size, Tr(49)});
    case MissionID::WinBoatRace:
        return kDescription.wrapped({width, Ja(390)});
    case MissionID::WinKnightRace:
        return kDescription.sized({size, Vi(48)}).wrapped({width, Ja(390)});
    default:
        return kDescription;
    }
}

// The key contains the number behind the id, so renumbering MissionID would lead to other texts.
// CompleteCollectStage has two texts, chosen by what the current user collects at the moment of
// the call.
std::string descriptionKey(MissionID id) {
    const std::string key = "Missions.Mission" + std::to_string(static_cast<int>(id));
    if (id != MissionID::CompleteCollectStage) return key;
    const ElementCollectType collected = DataManager::currentUser()->getTreasureCollect()->getCollectType();
    return key + (collected == ElementCollectType::Single ? "-2" : "-1");
}

}

DailyMissionsCard::DailyMissionsCard() = default;
DailyMissionsCard::~DailyMissionsCard() = default;

bool DailyMissionsCard::init(MissionData* shown) {
    if (!initWithSpriteFrameName("DailyMissions/MissionCard.png")) return false;
    setOpacityCascading(true);
    progressLabel = put(this, digits("", kProgress), {0, 317});
    descriptionLabel = put(this, literal("", kDescription), {0, 224}, {.anchor = At::Top});
    // The flame and the value get no position here, because theirs depends on both widths and is
    // worked out in reloadValue.
    flame = put(this, ::frame("DailyMissions/FireCard.png"));
    valueLabel = put(this, digits("", kValue));

    Menu* menu = quarn2d::QNScrollMenu::create();
    menu->setPosition(0, 0);
    addChild(menu);
    claimItem = putButton(menu, kClaim, [this] { claimAction(); });
    goItem = putButton(menu, kGo, [this] { playAction(); });
    reload(shown);
    return true;
}

void DailyMissionsCard::reload(MissionData* shown) {
    // The mission must not be null, since everything below reads from it.
    mission = shown;
    progressLabel->setString(std::to_string(mission->getStep()) + "-" + std::to_string(mission->getTotalStep()));
    reloadDescription();
    reloadValue();
    // Claimed is checked first, as showButtons only tells complete from incomplete and would offer
    // the claim button again.
    if (mission->isClaimed()) return showComplete();
    showButtons();
}

void DailyMissionsCard::reloadDescription() {
    restyle(descriptionLabel, adaptDescription(mission->getMissionID()));
    descriptionLabel->setString(uiText(descriptionKey(mission->getMissionID())));
}

void DailyMissionsCard::reloadValue() {
    valueLabel->setString("+" + std::to_string(mission->getActiveValue()));
    // Each part moves aside by half the width of the other plus 6, which keeps the pair centred
    // however long the number is. With a flame 40 wide and a label 60 wide the offsets are -36 and
    // 26: the pair then reaches from -56 to 56 with a gap of 12.
    shift(flame, {-layoutWidth(valueLabel) / 2 - 6, -126});
    shift(valueLabel, {layoutWidth(flame) / 2 + 6, -143});
}

void DailyMissionsCard::showButtons() {
    // The marks are only hidden, so a card that is given another mission can show them again
    // without building them anew.
    if (completeMarks) completeMarks->setVisible(false);
    claimItem->setVisible(mission->isComplete());
    goItem->setVisible(!mission->isComplete());
}

void DailyMissionsCard::showComplete() {
    claimItem->setVisible(false);
    goItem->setVisible(false);
    if (completeMarks) return completeMarks->setVisible(true);
    // Children added later are drawn on top, so the mask covers the stamp and the tick lies above
    // both.
    completeMarks = put(this, group());
    Sprite* stamp = put(completeMarks, ::frame("DailyMissions/CompleteStamp.png"), {-1, -266.5f});
    put(stamp, text("Common.Completed2", kStamp), kStampTextAt);
    put(completeMarks, ::frame("DailyMissions/CompleteMask.png"));
    put(completeMarks, ::frame("DailyMissions/Complete.png"), {2, 26});
}

void DailyMissionsCard::claimAction() {
    playButtonSound();
    tell(claimCallback, this);
    // The look changes only if the callback has marked the mission as claimed before it returns.
    // Otherwise the claim button stays and can be tapped again.
    if (mission->isClaimed()) showComplete();
}

void DailyMissionsCard::playAction() {
    playButtonSound();
    tell(playCallback, this);
}
