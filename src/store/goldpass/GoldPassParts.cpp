/*
 * Builds the pieces that show a gold pass's figures: the badge of its days, a coin beside an
 * amount, the note of days left and the two lines of benefits. Measures sit in constant tables,
 * and the look that is passed in picks the entry. The nodes' init methods take their figures as
 * arguments, while createIfRunning and putOn read the current user's pass when they are called. No
 * figure is refreshed afterwards, so a change in the pass needs new nodes.
 */
#include "store/goldpass/GoldPassParts.h"

#include "data/DataManager.h"
#include "data/offers/GoldPassData.h"
#include "data/player/UserData.h"
#include "ui/words/Words.h"

namespace {

constexpr TextStyle::Gradient kGold{{255, 253, 116}, {255, 222, 0}};
constexpr TextStyle kBadge{.gradient = kGold, .outline = {{179, 40, 40}, 8}, .shadow = {{179, 40, 40}, {0, -2}}};
constexpr Fit kDaysSize(135, (Cjk | Th)(165));
constexpr Spot kDaysAt{0.5f, Fit(63, (Cjk | Th)(36))};
constexpr Fit kWordSize(100, (Ru | Es)(92), It(75), Fr(80), Vi(88), (Chinese | Ja)(83), Ko(85), Th(94));
constexpr Spot kWordAt{-2, Fit(-51, Es(-55), Vi(-64), Tr(-61), (Zh | Ko | Th)(-81), (Zht | Ja)(-85))};

// In the order of the looks.
struct CoinRow {
    Size size;
    float coinScale;
    DigitStyle number;
};
// Indexed by the numeric value of GoldPassLook, so a new look needs its row at the same position.
// StoreCard is 1 and gets the second row: a box of 426 by 87 with the coin at 0.69.
constexpr CoinRow kCoinRows[] = {{{620, 130}, 1, {"GoldPassAlert/CoinNum/"}},
                                 {{426, 87}, 0.69f, {"GoldPassShopCard/CoinNum/"}},
                                 {{371, 75}, 0.61f, {"GoldPassShopCard/CoinNum/"}}};

struct Note {
    const char* frame;
    float x;
    Fit daysSize;
    Fit daysY;
    // To make room for the second text.
    float daysDrop;
    Fit claimedSize;
    Fit claimedY;
};
constexpr Note kLargeNote{"GoldPassAlert/HintBG.png",
                          -20,
                          Fit(68, Th(74)),
                          Fit(0.5f, (Zht | Ja | Th)(-2.5f), Vi(-1)),
                          33,
                          Fit(47, Th(51)),
                          Fit(43, (Zht | Ja | Th)(40), Vi(41.5f))};
constexpr Note kSmallNote{"GoldPassShopCard/HintBG.png",
                          -10,
                          Fit(53, Th(57)),
                          Fit(-2, (Zh | Ko)(-3), (Zht | Ja | Id)(-5), (Fr | Vi | Th)(-4)),
                          23.5f,
                          Fit(37, Th(41)),
                          Fit(30, (Zht | Fr | Ja | Vi | Th | Id)(28))};
constexpr TextStyle::Outline kNoteEdge{{167, 31, 31}, 6};

GoldPassData* pass() { return DataManager::currentUser()->getGoldPassData(); }

}

bool GoldPassTimeNode::init(int days) {
    if (!initWithSpriteFrameName("GoldPassCommon/DiscountBG.png")) return false;
    setOpacityCascading(true);
    put(this, literal(std::to_string(days), kBadge.sized(kDaysSize).inFont(kNumberFont)), kDaysAt);
    put(this, text("GoldPass.Label", kBadge.sized(kWordSize)), kWordAt);
    return true;
}

bool GoldPassCoinNode::init(int coins, GoldPassCoinType type) {
    const CoinRow& look = kCoinRows[static_cast<int>(type)];
    // The box comes from the look and not from the row inside it, so a longer number does not
    // change the node's size.
    setContentSize(fitted(look.size));
    setOpacityCascading(true);
    Sprite* coin = frame("GoldPassCommon/Coin.png");
    coin->setScale(look.coinScale);
    put(this, row({{coin, 3}, {digits(coins, look.number), 1}}, {.gap = 12}));
    return true;
}

GoldPassRemainNode* GoldPassRemainNode::createIfRunning(GoldPassRemainType type) {
    // A pass that cannot be claimed has either been claimed today or has run out. The check for
    // remaining days rules out the second, so here !canClaim() can stand for "claimed today".
    return pass()->getRemainNum() > 0 ? create(pass()->getRemainNum(), !pass()->canClaim(), type) : nullptr;
}

bool GoldPassRemainNode::init(int days, bool claimedToday, GoldPassRemainType type) {
    // Both cards share the small note; the one for PlayOnCard is scaled down as a whole at the
    // end, texts included.
    const Note& note = type == GoldPassLook::Alert ? kLargeNote : kSmallNote;
    if (!initWithSpriteFrameName(note.frame)) return false;
    setOpacityCascading(true);
    LabelExt* left = text("GoldPass.Remain", days, {.size = note.daysSize, .gradient = kGold, .outline = kNoteEdge});
    // With the default fit, the large note's first text moves from 0.5 to 0.5 - 33 = -32.5 when
    // the second text comes in above it at 43. A long translation is shrunk to 86% of the note's
    // width.
    shrinkTo(put(this, left, {note.x, note.daysY.get() - (claimedToday ? note.daysDrop : 0)}),
             layoutWidth(this) * 0.86f);
    if (claimedToday) {
        put(this, text("GoldPass.Already", {.size = note.claimedSize, .color = {255, 183, 80}, .outline = kNoteEdge}),
            {note.x, note.claimedY});
    }
    if (type == GoldPassLook::PlayOnCard) setScale(0.85f);
    return true;
}

void GoldPassBenefits::putOn(Node* parent, GoldPassLook look) const {
    const TextStyle line{
        .size = size, .gradient = {{254, 255, 221}, {255, 242, 83}}, .outline = {{190, 90, 16}, outline}};
    Vec2 drop;
    // Both the text and its coins are lowered by the same drop, which grows by one step a round,
    // so the distance between them stays the same in both lines.
    for (const auto& [key, coins] : {std::pair("GoldPass.Info1", pass()->getProductCoinNumOneTime()),
                                     std::pair("GoldPass.Info2", GoldPassData::kCoinNumPerDay)}) {
        put(parent, text(key, line), lineAt.get() - drop);
        put(parent, GoldPassCoinNode::create(coins, look), coinsAt - drop);
        drop.y += step;
    }
}
