/*
 * Fills a sandbox with small resources for tests of texts, rows and buttons, and checks positions
 * in layout lengths. The constructor writes the font and the text tables before a test body runs,
 * and a change of language adds the font that this language asks for. Blank pictures go either
 * straight into the frame cache or into the sandbox as files. Both position checks share one
 * factor from design units to the layout.
 */
#include "tests/ui/words/WordsStage.h"

#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"
#include "engine/render/SpriteFrame.h"
#include "engine/render/SpriteFrameCache.h"
#include "tests/support/pictures/Fonts.h"
#include "tests/support/pictures/Painting.h"
#include "ui/util/LocalizeUtil.h"
#include "ui/words/Texts.h"
#include "ui/words/Timing.h"

namespace {

constexpr float kLayoutPerUnit = 3.375f;

Painting blank(int width, int height) {
    return {width, height, [](int, int) { return Color4::White; }};
}

}

WordsStage::WordsStage() {
    sandbox.addResource(kNumberFont, Files::readText(fonts::kWestern));
    PropertyList::write(
        {{"Common.Finished", Value("Finished")}, {"Play", Value("Play")}, {"Level", Value("Level {0}")}},
        sandbox.addResource(kUIGameText));
    PropertyList::write({{"Day", Value("day")},
                         {"Days", Value("days")},
                         {"Days.Short", Value("d")},
                         {"Hours.Short", Value("h")},
                         {"Minutes.Short", Value("m")}},
                        sandbox.addResource("Text/QNDateText/QNDateText.plist"));
}

void WordsStage::addFrame(const std::string& name, int width, int height) {
    SpriteFrameCache::add(SpriteFrame::create(blank(width, height).texture()), name);
}

void WordsStage::addPicture(const std::string& file, int width, int height) {
    sandbox.addResource(file, blank(width, height).png());
}

// The language is set first, because the font's path is looked up for the current language.
void WordsStage::speak(quarn2d::QNLanguageType spoken) {
    auto* manager = quarn2d::QNLanguageManager::sharedInstance();
    manager->addSupportLanguage(spoken);
    manager->setCurrentGameLanguage(spoken);
    sandbox.addResource(LocalizeUtil::getLocalizedUIFont(), Files::readText(fonts::kWestern));
}

void WordsStage::noteEvent(const char* event, char letter) { listen(scene, event, note(letter)); }

testing::AssertionResult liesAt(const Vec2& point, const Vec2& layoutPoint) {
    const Vec2 found = point * kLayoutPerUnit;
    if (found.distance(layoutPoint) < 0.01f) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "it is at " << found.x << ", " << found.y;
}

// Position and size are both in the parent's own space, so the parent's scale doesn't count. In a
// parent 240 units wide, x = 128 is 8 units, or 27 of the layout, right of the middle.
testing::AssertionResult standsAt(const Node* node, const Vec2& layoutOffset) {
    return liesAt(node->getPosition() - Vec2(node->getParent()->getContentSize()) / 2, layoutOffset);
}
