/*
 * Builds a small set of resources for the time tests, so that they need no installed content. The
 * constructor writes a font and the words into the sandbox, and addDigits registers plain white
 * pictures as sprite frames. readAll turns whatever a node then shows back into one string. Words
 * and frames are held in static caches, which the destructor empties.
 */
#include "tests/ui/time/TimePictures.h"

#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"
#include "engine/render/SpriteFrame.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/text/TextProtocol.h"
#include "tests/support/pictures/Fonts.h"
#include "tests/support/pictures/Painting.h"
#include "ui/util/LocalizeUtil.h"

using quarn2d::QNLocalizedString;

TimePictures::TimePictures(quarn2d::QNLanguageType language) : language(language) {
    QNLocalizedString::clearCache();
    // The language member is already set when this body runs, so the test font is stored under the
    // name which that language asks for.
    sandbox.addResource(LocalizeUtil::getLocalizedUIFont(), Files::readText(fonts::kWestern));
    PropertyList::write({{"Common.Finished", Value("Finished")}},
                        sandbox.addResource("Text/UIGameText/UIGameText.plist"));
    PropertyList::write(
        {{"Day", Value("day")}, {"Days", Value("days")}, {"Days.Short", Value("d")}, {"Hours.Short", Value("h")}},
        sandbox.addResource("Text/QNDateText/QNDateText.plist"));
}

TimePictures::~TimePictures() {
    SpriteFrameCache::clear();
    QNLocalizedString::clearCache();
}

void TimePictures::addDigits(const std::string& folder) {
    auto add = [&folder](const std::string& name, int width, int height) {
        const Painting picture(width, height, [](int, int) { return Color4::White; });
        SpriteFrameCache::add(SpriteFrame::create(picture.texture()), folder + name + ".png");
    };
    for (int digit = 0; digit <= 9; digit++) add(std::to_string(digit), 20, 30);
    add("s", 10, 30);
    // Only English units are added, so other languages find their digits but no unit pictures.
    for (const char* unit : {"D/D-En", "H/H-En", "M/M-En", "S/S-En"}) add(unit, 40, 50);
}

std::string readAll(const Node* node) {
    // A hidden node also hides its children, so the search ends here.
    if (!node->isVisible()) return "";
    std::string all;
    // A text node answers for itself and its children are not visited, or its letters could be
    // read twice.
    if (const auto* text = dynamic_cast<const TextProtocol*>(node)) return text->getString();
    for (const Node* child : node->getChildren()) {
        const std::string text = readAll(child);
        if (!text.empty()) all += (all.empty() ? "" : " ") + text;
    }
    return all;
}
