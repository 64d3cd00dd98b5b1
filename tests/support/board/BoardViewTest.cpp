/*
 * Puts the view layers of a text board on the running scene and describes what they draw as text.
 * The set-up opens a real level for its scene and hides that level's page; after that, each call
 * of lay replaces the board before it. Descriptions walk down from a node and name frames by
 * searching the lists of the board's sheets.
 */
#include "tests/support/board/BoardViewTest.h"

#include "engine/files/PropertyList.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "tests/support/pictures/LostSkeleton.h"

namespace {

std::vector<std::string> boardFrames() {
    std::vector<std::string> names;
    for (std::string sheet : {"Elements", "Splice", "TileBG", "TileBorder/TileBorder"}) {
        const ValueMap list = PropertyList::readMap("GameLayer/" + sheet + ".plist");
        for (const auto& [name, place] : valueAt(list, "frames").asMap()) names.push_back(name);
    }
    return names;
}

// Goes through the known names until one leads to this very frame, "?" if none does. A name like
// "a/b.png" is cut to "b"; without a folder it is kept from its start. The lists are read once per
// process.
std::string nameOf(const SpriteFrame* frame) {
    static const std::vector<std::string> kNames = boardFrames();
    const auto name = std::ranges::find(kNames, frame, SpriteFrameCache::find);
    return name == kNames.end() ? "?" : name->substr(0, name->rfind('.')).substr(name->rfind('/') + 1);
}

}

void BoardViewTest::SetUp() {
    LevelTest::SetUp();
    bot.open(1);
    page()->setVisible(false);
}

void BoardViewTest::TearDown() {
    model = nullptr;
    level = nullptr;
    ground = nullptr;
    elements = nullptr;
    overlays = nullptr;
    stage = nullptr;
}

void BoardViewTest::lay(std::string_view board, const LevelRules& rules) {
    // Otherwise the previous board would stay on the scene below the new one.
    if (stage) stage->removeFromParent();
    level = textLevel(board, rules);
    model = pageOf(level);
    stage = Node::create();
    stage->addChild(ground = TileBGLayer::create(model));
    stage->addChild(elements = ElementLayer::create(model));
    stage->addChild(overlays = TileAboveLayer::create(model));
    // Centres the board: a ground of 700 by 700 in a window of 1280 by 720 starts at (290, 10).
    stage->setPosition((Vec2(Director::sharedInstance()->getWindowSize()) - Vec2(ground->getContentSize())) / 2);
    Director::sharedInstance()->getRunningScene()->addChild(stage, 1);
}

std::string BoardViewTest::looks(Node* node) {
    if (!node || !node->isVisible()) return {};
    std::string own;
    if (auto* skeleton = dynamic_cast<UISpineAnimation*>(node); skeleton && skeleton->getCurrent()) {
        own = skeleton->getCurrent()->animation;
    } else if (auto* sprite = dynamic_cast<Sprite*>(node); sprite && sprite->getSpriteFrame()) {
        own = nameOf(sprite->getSpriteFrame());
    }
    RefVector<Node> children = node->getChildren();
    // Stable, so children with the same z-order keep the order in which they were added.
    children.stableSort([](const Node* a, const Node* b) { return a->getZOrder() < b->getZOrder(); });
    for (Node* child : children) {
        const std::string inner = looks(child);
        // A blank goes only between two texts that are not empty, so silent nodes leave no gap.
        own += (own.empty() || inner.empty() ? "" : " ") + inner;
    }
    return own;
}

// The leading "::" is needed, as the method hides the free function of the same name.
void BoardViewTest::loseSkeleton(UISpineFileID file) { ::loseSkeleton(*this, file); }
