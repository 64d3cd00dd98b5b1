/*
 * Checks the parts that dialogs share: the flow around a reward video, the price tag on a button
 * and the search for texts that run over. The flow tests tell the phone how the next video will
 * end, and let each step write a word into story, so that one string shows which steps ran and in
 * which order. The host dialog shows whether the flow has locked it. The other tests place real
 * pictures and compare widths or reported faults.
 */
#include "app/ads/AdManager.h"
#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProduct.h"
#include "engine/scene/Scene.h"
#include "tests/support/EveryDialog.h"
#include "ui/dialogs/Dialog.h"
#include "ui/words/PriceTag.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

namespace {

// A dialog with nothing in it, there to be locked and unlocked.
class Host : public Dialog {
public:
    bool init() override { return initFrame({}); }
};

class Flows : public GameTest {
protected:
    void SetUp() override {
        start();
        scene = showEmptyScene(*this);
    }

    // The step keeps the pointer to the word, which is fine for the literals passed here.
    VideoFlow::Step note(const char* word) {
        return [this, word] { story += std::string(story.empty() ? "" : " ") + word; };
    }
    // In a dialog of its own, with a video at hand, which goes as the phone is told.
    VideoFlow* offer(const char* video, VideoFlow::Steps steps) {
        // The phone has to know the outcome before the video is prepared, and the flow is attached
        // only once a video is at hand.
        setPhone("video", video);
        AdManager::prepareAdVideo();
        until([] { return AdManager::isAdVideoCached(); }, "a video");
        // Drops the words of earlier offers. The loaded step is silenced too, so that the arrival
        // of a video adds nothing.
        story.clear();
        steps.loaded = VideoFlow::nothing;
        host = make<Host>();
        scene->addChild(host);
        // The flow sits in a group of its own inside the host, so a test can remove that card and
        // keep the dialog.
        return VideoFlow::attach(put(host, group()), steps);
    }

    Scene* scene = nullptr;
    Host* host = nullptr;
    std::string story;
};

}

TEST_F(Flows, TakeAVideoThroughEachOfItsEnds) {
    struct Case {
        const char* video;
        VideoFlow::Steps steps;
        const char* story;
    };
    // A reward is offered in every case, but its word may appear only when the video was watched
    // to its end. In the last row no failed step is given, and refresh alone is called.
    const auto reward = note("reward"), refresh = note("refresh");
    const Case cases[] = {
        {"", {.refresh = refresh, .earned = note("earned"), .reward = reward}, "earned reward refresh"},
        {"close", {.refresh = refresh, .dismissed = note("dismissed"), .reward = reward}, "dismissed"},
        {"fail", {.refresh = refresh, .failed = note("failed"), .reward = reward}, "failed"},
        {"refuse", {.refresh = refresh, .reward = reward}, "refresh"},
    };
    for (const Case& each : cases) {
        VideoFlow* flow = offer(each.video, each.steps);
        // One side is made a std::string so that the texts are compared and not two pointers. A
        // refused video never starts and so must not lock the dialog.
        EXPECT_EQ(flow->start(), each.video != std::string("refuse"));
        EXPECT_EQ(host->isLocked(), each.video != std::string("refuse"));
        seconds(3);
        EXPECT_EQ(story, each.story) << each.video;
        EXPECT_FALSE(host->isLocked()) << each.video;
        // Takes this flow and its reward away before the next case.
        host->removeFromParent();
    }
}

TEST_F(Flows, UnlockTheDialogWhenAVideoTellsNothingOrItsCardGoes) {
    VideoFlow* flow = offer("silent", {.refresh = note("refresh")});
    flow->start();
    // The lock ends after five seconds without an answer: it still holds at 4.9 and is gone at
    // 5.1.
    seconds(4.9);
    EXPECT_TRUE(host->isLocked());
    seconds(0.2);
    EXPECT_FALSE(host->isLocked());
    EXPECT_EQ(story, "");

    // A lock taken by a second start must not outlive the card that would have released it.
    flow->start();
    flow->getParent()->removeFromParent();
    EXPECT_FALSE(host->isLocked());
}

TEST_F(Flows, RewardOnlyTheNewestOfThoseWhoOfferAReward) {
    // All three stay on the scene together. The card that plays the video offers no reward, so the
    // word shows which of the others was asked.
    offer("", {.reward = note("older")});
    VideoFlow* newer = offer("", {.reward = note("newer")});
    VideoFlow* card = offer("", {});
    card->start();
    seconds(2);
    EXPECT_EQ(story, "newer");

    // With the newer one gone, the reward falls to the older one. The next offer empties story, so
    // only its own video counts.
    newer->getParent()->removeFromParent();
    card->getParent()->removeFromParent();
    offer("", {})->start();
    seconds(2);
    EXPECT_EQ(story, "older");
}

TEST_F(Flows, FitAPriceToItsButtonWheneverItChanges) {
    IAPProduct* product = IAPManager::sharedInstance()->getProduct(951);
    constexpr PriceStyle kPrice{.at = {0, 30}, .scale = 0.9f, .former = {.font = kFormerPriceFont, .at = {0, -40}}};
    Sprite* face = put(scene, picture("Alert/AlertBG/Button13.webp"), {0, 200});
    PriceTag* tag = PriceTag::attach(face, product, kPrice);
    EXPECT_TRUE(shows(product->getPrice()));
    EXPECT_TRUE(shows(product->getRelatedProduct()->getPrice()));
    EXPECT_FLOAT_EQ(tag->getPriceLabel()->getScale(), 0.9f);

    // The first tag keeps its old layout until updatePrices is called, while the second is made
    // with the long price. Its limit {1, -120} means the full width of the button less 120.
    product->setLocalizedPrice("IDR 1.299.000,50 only");
    PriceTag* wide =
        PriceTag::attach(put(scene, picture("Alert/AlertBG/Button13.webp"), {0, -200}), product, {.limit = {1, -120}});
    draw("PriceTags");
    EXPECT_NEAR(layoutWidth(wide->getPriceLabel()), layoutWidth(face) - 120, 0.1);
    tag->updatePrices();
    // Without a limit of its own the price gets 0.85 of the button's width, and the style's scale
    // of 0.9 applies to that as well.
    EXPECT_NEAR(layoutWidth(tag->getPriceLabel()), layoutWidth(face) * 0.85f * 0.9f, 0.1);
    EXPECT_EQ(tag->getFormerLabel()->getScale(), tag->getPriceLabel()->getScale());

    tag->setProduct(nullptr);
    EXPECT_EQ(tag->getPriceLabel()->getString() + tag->getFormerLabel()->getString(), "");
}

TEST_F(Flows, NoticeTextsThatRunOver) {
    constexpr TextStyle kText{.size = 100};
    Sprite* plate = put(scene, picture("Alert/AlertBG/Button13.webp"));
    put(plate, literal("Fits", kText));
    put(plate, literal("Far too long for it", kText));
    put(plate, literal("Meant to hang over", kText));
    put(plate, literal("One\nTwo\nThree", kText));
    put(scene, literal("Edge", kText), {}, {.from = At::Left});
    putButton(putMenu(scene), group({100, 100}), {0, -900}, nullptr);
    // The faults are compared in order: those of the plate first, then the others as they were
    // added. "Fits" is missing because it has room, "Meant to hang over" because the call names it
    // as an exception.
    const std::vector<std::string> faults{"\"Far too long for it\" runs off its picture",
                                          "\"One\nTwo\nThree\" is too high for its picture",
                                          "\"Edge\" runs off the screen", "MainSpriteItem is off the screen"};
    EXPECT_EQ(findOverflows(scene, {"Meant to hang over"}), faults);
}
