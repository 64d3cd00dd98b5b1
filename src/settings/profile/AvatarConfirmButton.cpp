/*
 * Builds a button of fixed size whose content is one of three faces: two plain ones that differ in
 * picture and text edge, and one that sets a gift beside its caption. Each face hangs under the
 * base's sprite node, so a new look leaves the callback as it is.
 */
#include "settings/profile/AvatarConfirmButton.h"

#include "ui/words/Words.h"

namespace {

constexpr Size kSize(656, 232);

constexpr Button confirming(const char* picture, const Color4& edge) {
    return {.picture = picture,
            .key = "Common.Confirm",
            .style = edged(Fit(90, Ru(73), (Cjk | Vi)(88)), edge, 6, {2, -2}),
            .captionAt = {-2, Fit(8.5f, (Zht | Ja)(4.5f), Vi(6.5f))}};
}
constexpr Button kNormal = confirming("Alert/AlertBG/Button22.webp", {0, 145, 0});
constexpr Button kDisabled = confirming("Alert/AlertBG/Button21.webp", {132, 127, 121});

constexpr const char* kPurchase = "Alert/AlertBG/Button20.webp";
constexpr TextStyle kGet = edged(Fit(95, Ru(78), (Cjk | Vi | Id)(88)), {0, 114, 180}, 6, {2, -2});
constexpr Fit kGetY(8.5f, (Zht | Ja)(4.5f), Vi(6.5f), Th(3));
constexpr Fit kGiftY(8, (Zht | Ja | Ko | Vi)(5), Zh(3));
constexpr float kGiftGap = 20;

Node* purchaseFace() {
    Sprite* face = picture(kPurchase);
    put(face, row({{frame("AvatarAlert/Gift.png"), kGiftY}, {text("Common.Get", kGet), kGetY}}, {kGiftGap}));
    return face;
}

}

bool AvatarConfirmButton::init(const Callback& callback) {
    // The base has to be set up first, as show works on its sprite node.
    if (!MainSpriteItem::init(group(kSize), callback)) return false;
    resources.load({.dropOnly = {kNormal.picture, kDisabled.picture, kPurchase}});
    show(Look::Normal);
    return true;
}

void AvatarConfirmButton::show(Look value) {
    look = value;
    // The old face has to go before the new one is put in, or they would pile up.
    spriteNode->removeAllChildren();
    put(spriteNode.get(),
        look == Look::Purchase ? purchaseFace() : buttonFace(look == Look::Normal ? kNormal : kDisabled));
}
