/*
 * Rolls a column of greetings upwards behind a fixed window, one line at a time, without end. The
 * labels are children of a node that moves, while the clipping layer around it stays put. Each
 * greeting adds a label to that node and a rest and a turn to its sequence.
 */
#include "showcase/Greetings.h"

#include "engine/actions/Actions.h"
#include "ui/labels/LabelExt.h"

namespace {

constexpr Size kSize(176, 33);
constexpr float kFontSize = 20;
constexpr Color4 kTextColor(255, 236, 207);
constexpr float kRest = 1.6f;
constexpr float kTurn = 0.4f;

struct Greeting {
    const char* font;
    const char* text;
};
constexpr Greeting kGreetings[] = {
    {"Font/PoetsenOne.ttf", "Welcome!"},
    {"Font/PoetsenOne.ttf", "Добро пожаловать!"},
    {"Font/SourceHanSansCN-Bold.otf", "欢迎光临"},
    {"Font/PoetsenOne.ttf", "Bienvenue !"},
    {"Font/GenJyuuGothic-Bold.ttf", "ようこそ"},
    {"Font/Itim-Regular.otf", "ยินดีต้อนรับ"},
    {"Font/SourceHanSansKR-Bold.otf", "환영합니다"},
    {"Font/PoetsenOne.ttf", "Hoş geldin!"},
};

}

bool Greetings::init() {
    if (!QNClipLayer::init(kSize)) return false;
    setAnchorPoint({0.5f, 0.5f});
    setAnchorIgnoredForPosition(false);

    Node* roll = Node::create();
    std::vector<FiniteAction*> turns;
    auto add = [&](const Greeting& greeting, int line) {
        LabelExt* label = LabelExt::createWithTTF(greeting.text, greeting.font, kFontSize);
        label->setTextColor(kTextColor);
        label->setPerfectWidth(kSize.width);
        label->setPosition(kSize.width / 2, kSize.height * (0.5f - static_cast<float>(line)));
        roll->addChild(label);
    };
    const int count = std::size(kGreetings);
    for (int line = 0; line < count; ++line) {
        add(kGreetings[line], line);
        turns.push_back(delay(kRest));
        turns.push_back(sineInOut(moveBy(kTurn, {0, kSize.height})));
    }
    // The first one once more, so that the roll can start over unseen.
    add(kGreetings[0], count);
    // After eight turns the roll stands at 264 with the copy in the window. Going back to 0 shows
    // the real first line at the same spot, so the jump can't be seen.
    turns.push_back(place({}));
    roll->runAction(repeatForever(sequence(turns)));
    addChild(roll);
    return true;
}
