/*
 * Turns each row of a table into a test that opens a dialog, draws it, looks for texts and buttons
 * out of place and leaves it in every listed way. A row either creates its dialog over an empty
 * scene or opens it through steps in the running game. The dialog is held from `open` to `leave`,
 * so these two always go in pairs. Soaking runs repeat the look in all languages on the narrowest
 * and the widest screen. The search for misplaced texts can also be used alone on any node.
 */
#include "tests/support/EveryDialog.h"

#include "engine/app/Missing.h"
#include "engine/render/ClippingNode.h"
#include "engine/render/Image.h"
#include "engine/render/NineSliceSprite.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "engine/text/Label.h"
#include "framework/presentation/language/QNLanguageManager.h"
#include "framework/presentation/scrolling/QNClipLayer.h"
#include "framework/presentation/scrolling/QNScrollLayerBase.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainMoneyItem.h"
#include "tests/support/Trial.h"
#include "ui/places/Places.h"
#include "ui/util/DeviceUtil.h"
#include "ui/util/UIText.h"
#include "ui/words/Resources.h"

#include <algorithm>
#include <array>
#include <map>

using quarn2d::QNAlertBase;
using quarn2d::QNLanguageManager;

namespace {

constexpr Size kNarrowest(960, 720);
constexpr Size kWidest(1728, 720);
constexpr Color4 kBackdrop(120, 160, 190);
// Design units. The box of a text is a little larger than its letters.
constexpr float kSlack = 2;

Size window() { return Director::sharedInstance()->getWindowSize(); }

// Takes all four corners, because a turned or mirrored node has its lowest point elsewhere than at
// its origin. The result is the upright box around them.
Rect worldBox(const Node* node) {
    const Size size = node->getContentSize();
    Vec2 low = node->toWorld({});
    Vec2 high = low;
    for (const Vec2& corner : {Vec2(size.width, 0), Vec2(0, size.height), Vec2(size)}) {
        const Vec2 point = node->toWorld(corner);
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    return {low, Size(high - low)};
}

// Compares the width alone. With the slack, a text from -2 to 102 still fits a picture from 0 to
// 100.
bool spans(const Rect& outer, const Rect& inner) {
    return inner.minX() >= outer.minX() - kSlack && inner.maxX() <= outer.maxX() + kSlack;
}

bool holds(const Rect& outer, const Rect& inner) {
    return spans(outer, inner) && inner.minY() >= outer.minY() - kSlack && inner.maxY() <= outer.maxY() + kSlack;
}

bool clips(const Node* node) {
    return dynamic_cast<const ClippingNode*>(node) || dynamic_cast<const quarn2d::QNClipLayer*>(node) ||
           dynamic_cast<const quarn2d::QNScrollLayerBase*>(node);
}

// Counts the node itself too. What is clipped may lie beyond the edge, as it can be scrolled into
// view or is cut off on purpose.
bool isClipped(const Node* node) {
    while (node && !clips(node)) node = node->getParent();
    return node != nullptr;
}

// A line has room above and below its letters, in some fonts a lot, and that may well lie beyond the screen.
bool isOnScreen(Node* text) {
    // The whole box is tried first. If it does not fit, a label still passes when each letter that
    // has a sprite does; other texts fail.
    const Rect screen({}, window());
    if (holds(screen, worldBox(text))) return true;
    auto* label = dynamic_cast<Label*>(text);
    for (int i = 0; label && i < label->getStringLength(); i++) {
        if (const Sprite* letter = label->getLetter(i); letter && !holds(screen, worldBox(letter))) return false;
    }
    return label != nullptr;
}

// Sees where a picture is drawn: many have a margin that nobody sees. The pixels are read from the files, since only
// the graphics processor keeps them.
class PictureFiles {
public:
    bool isDrawnAt(const Sprite& picture, const Vec2& worldPoint) {
        const SpriteFrame& frame = *picture.getSpriteFrame();
        const Vec2 point = picture.toNode(worldPoint);
        // The place as a share of the picture, from 0 to 1, so that it holds at any scale.
        const Vec2 place(point.x / picture.getContentSize().width, point.y / picture.getContentSize().height);
        if (!frame.getVisiblePart().contains(place)) return false;
        const Image* image = read(frame.getTexture()->getPath());
        // Without a readable file the point counts as drawn, so that no fault is reported on a
        // guess.
        if (!image) return true;
        const Vec2 pixel = frame.textureAt(place);
        // A share of exactly 1 would lead one pixel past the last, hence the clamp.
        const int x = std::clamp(static_cast<int>(pixel.x * image->getWidth()), 0, image->getWidth() - 1);
        const int y = std::clamp(static_cast<int>(pixel.y * image->getHeight()), 0, image->getHeight() - 1);
        // The end of the pixel's bytes. In a picture 10 wide with 4 bytes per pixel, x = 2 and y =
        // 1 give (10 + 2 + 1) * 4 = 52, so byte 51 is read, the alpha. Above 127 it is at least
        // half opaque.
        const std::size_t end = (static_cast<std::size_t>(y) * image->getWidth() + x + 1) * image->getBytesPerPixel();
        return image->getPixels()[end - 1] > 127;
    }

private:
    const Image* read(const std::string& path) {
        // A file that could not be read is remembered as null, so it is tried only once as well.
        const auto [entry, isNew] = images.try_emplace(path);
        if (isNew) entry->second = Image::createWithFile(path);
        return entry->second;
    }

    std::map<std::string, RefPtr<Image>> images;
};

// Looks at both ends of a text, from the feet of its letters to their heads, and passes over what only a jag or a round
// corner leaves free. A text whose middle does not lie on the picture stands beside it.
bool sticksOut(const Node* label, const Sprite& picture, PictureFiles& files) {
    // Such a picture stretches its parts unevenly, so a share of its size does not lead to the
    // same share of its texture.
    if (dynamic_cast<const NineSliceSprite*>(&picture)) return false;
    const Size size = label->getContentSize();
    // For a text of 200 by 40 this is 10: the ends are probed at x = 10 and x = 190, each at the
    // heights 12, 20 and 28.
    const float corner = std::min(size.height, size.width) / 4;
    const auto isOnPicture = [&](float x, float height) {
        return files.isDrawnAt(picture, label->toWorld({x, size.height * height}));
    };
    return isOnPicture(size.width / 2, 0.5f) && !std::ranges::all_of(std::array{0.3f, 0.5f, 0.7f}, [&](float height) {
               return isOnPicture(corner, height) && isOnPicture(size.width - corner, height);
           });
}

// Empty for a text that is where it belongs. Hand-drawn amounts often hang over their icons.
std::string overflowOf(Node* label, PictureFiles& files) {
    const Rect box = worldBox(label);
    if (!isClipped(label) && !isOnScreen(label)) return "runs off the screen";
    if (!dynamic_cast<Label*>(label)) return "";
    const auto* plate = dynamic_cast<const Sprite*>(label->getParent());
    // Only a parent with a texture is a picture to stay on. A plain sprite merely groups its
    // children.
    if (plate && plate->getTexture()) {
        const Rect room = worldBox(plate);
        if (!spans(room, box) || sticksOut(label, *plate, files)) return "runs off its picture";
        // The height matters only for several lines, since the box of a single one has room to
        // spare above and below.
        if (static_cast<Label*>(label)->getStringNumLines() > 1 && !holds(room, box))
            return "is too high for its picture";
    }
    // Reached when no fault was found on a picture. A button 200 wide takes a text of up to 202.
    const MenuItem* button = onScreen::buttonOf(label);
    return button && box.size.width > worldBox(button).size.width + kSlack ? "is wider than its button" : "";
}

// A node that has faded away with a part still in sight, or null: the part shows before the node comes in, and stays
// when it leaves.
Node* findLeftStanding(const Node* root) {
    for (Node* node : onScreen::nodes()) {
        const auto* sprite = dynamic_cast<const Sprite*>(node);
        const bool isDrawn = dynamic_cast<const Label*>(node) || (sprite && sprite->getTexture());
        // Starts at parts that are still visible and climbs until it meets an ancestor with no
        // opacity. Such an ancestor has not passed its fading on.
        if (!isDrawn || node->getDisplayedOpacity() == 0 || !onScreen::isWithin(node, root)) continue;
        while (node && node->getDisplayedOpacity() > 0) node = node->getParent();
        if (node) return node;
    }
    return nullptr;
}

// Lies below a dialog and counts the touches that get through. The number belongs to the caller
// and must outlive the layer.
class TouchCounter : public Layer {
public:
    using Layer::init;
    bool init(int* number) {
        touches = number;
        listenToTouches(true);
        return Layer::init();
    }
    bool onTouchBegan(Touch*, Event*) override { return ++*touches; }

private:
    int* touches = nullptr;
};

class DialogTest : public GameTest {
public:
    DialogTest(std::string suite, DialogRow row) : GameTest(row.date), suite(std::move(suite)), row(std::move(row)) {}

    void TestBody() override {
        // The phone and the save have to be ready before the start that reads them.
        if (row.phone) row.phone(*this);
        if (row.save) prepare(row.save);
        begin();
        tryWays();
        if (!isSoaking()) return;
        for (const Size& size : {kNarrowest, kWidest}) {
            // The sheets are given back before the game quits, and the new size is set before the
            // next start.
            host.unload();
            quit();
            screenSize = size;
            begin();
            tryLanguages();
        }
    }
    // A failed test may still hold its dialog.
    void TearDown() override { dialog = nullptr; }

private:
    void begin() {
        start();
        // A row without `create` opens its dialog from the real screens, so they must stay.
        if (!row.create) return;
        showEmptyScene(*this);
        for (const std::string& sheet : row.sheets) host.load({.sheets = {sheet}});
    }

    void tryWays() {
        const Way* first = row.leftBy.empty() ? nullptr : &row.leftBy.front();
        open();
        look("");
        if (!row.watch.empty()) awaitVideo();
        for (const Way& way : row.notLeftBy) {
            way.steps(*this);
            seconds(0.1);
            EXPECT_TRUE(dialog->isRunning() && !dialog->isDismissing()) << "It is left by " << way.name << '.';
        }
        leave(first);
        const Census once = census();
        open();
        leave(first);
        const Census twice = census();
        // The first opening may leave things behind that are kept for later. The second must not
        // add to them, or every opening would cost more.
        EXPECT_TRUE(twice.nodes <= once.nodes && twice.textures <= once.textures)
            << "The first opening has left " << once << ", the second " << twice << '.';

        // The first way has been used twice already.
        for (std::size_t i = 1; i < row.leftBy.size(); i++) {
            open();
            leave(&row.leftBy[i]);
        }
    }

    // It has been asked for and never comes. Until the dialog gives up, nothing that the player does may reach it, or
    // what lies below it.
    void awaitVideo() {
        int touchesBelow = 0;
        auto* below = make<TouchCounter>(&touchesBelow);
        Director::sharedInstance()->getRunningScene()->addChild(below);
        setPhone("video", "silent");
        tap(row.watch);
        pressBack();
        Way::tapOutside(*this);
        // Taps every button, including those of the dialog itself, since none may act while the
        // video is awaited.
        for (const MenuItem* button : onScreen::buttons()) tapAt(middleOf(button));
        seconds(1);
        EXPECT_TRUE(dialog->isRunning() && !dialog->isDismissing()) << "It is left while its video is on the way.";
        EXPECT_EQ(find<QNAlertBase>(), dialog) << "It opens another one while its video is on the way.";
        EXPECT_EQ(touchesBelow, 0) << "Touches fall through it while its video is on the way.";
        // With the second above, this makes 5.2 seconds, in which the dialog gives up waiting and
        // can be left again.
        seconds(4.2);
        setPhone("video", "");
        // The layer points to a local number and must be gone before this returns.
        below->removeFromParent();
    }

    void tryLanguages() {
        QNLanguageManager* languages = QNLanguageManager::sharedInstance();
        for (quarn2d::QNLanguageType language : languages->getAllSupportLanguage()) {
            // Set before the dialog opens, so that it is built with the words of this language.
            languages->setCurrentGameLanguage(language);
            open();
            look('.' + QNLanguageManager::getLanguageCode(language) + '.' +
                 std::to_string(static_cast<int>(screenSize.width)));
            leave(row.leftBy.empty() ? nullptr : &row.leftBy.front());
        }
    }

    void open() {
        if (row.before) row.before(*this);
        if (row.create) {
            dialog = row.create();
            if (dialog) dialog->showInNode(Director::sharedInstance()->getRunningScene());
        } else {
            row.open(*this);
        }
        until(find<QNAlertBase>, "the dialog");
        // Looks right after the dialog has appeared, while it may still be fading in. Later all
        // parts would be visible and the fault hidden.
        if (Node* node = findLeftStanding(find<QNAlertBase>()))
            ADD_FAILURE() << "The parts of " << onScreen::describe(node) << " do not fade with it.";
        // A dialog that runs by itself is taken as it is, without waiting for it to be ready.
        dialog = row.runsByItself ? find<QNAlertBase>() : await<QNAlertBase>();
        seconds(row.settles);
    }

    void look(const std::string& variant) {
        // Gives names such as "StoreDialogs.Coupon", followed by the language and the width when
        // these vary.
        const std::string picture = suite + '.' + row.name + variant;
        draw(picture);
        for (const std::string& fault : findOverflows(dialog, row.overhanging))
            ADD_FAILURE() << picture << ": " << fault;
        expectToReceive<MainCoinItem>(Place::Coins);
        expectToReceive<MainMoneyItem>(Place::Money);
    }

    // Rewards that fly out of another dialog find the counter where it stands.
    template <class Counter> void expectToReceive(Place place) {
        const Counter* counter = find<Counter>();
        // A dialog without this counter passes.
        EXPECT_TRUE(!counter || counter->containsWorldPoint(placeOf(place))) << onScreen::nameOf(typeid(Counter));
    }

    void leave(const Way* way) {
        // Without a way, the dialog is simply taken off the scene.
        if (way) {
            way->steps(*this);
            until([this] { return !dialog->isRunning(); }, "the dialog to be left by " + way->name);
        }
        dialog->removeFromParent();
        dialog = nullptr;
        if (!row.create) return;
        // What it has opened in its turn has a row of its own.
        while (QNAlertBase* next = find<QNAlertBase>()) next->removeFromParent();
        // Long enough for the watchdog to see that the next opening is another one.
        seconds(0.6);
    }

    std::string suite;
    DialogRow row;
    Resources host;
    RefPtr<QNAlertBase> dialog;
};

}

// The name is copied into the steps, which may run long after the given pointer has gone.
Way::Way(const char* button)
    : Way('"' + std::string(button) + '"', [name = std::string(button)](Game& game) { game.tap(name); }) {}

Way::Way(void (*known)(Game&))
    : Way(known == backKey      ? "the back key"
          : known == tapOutside ? "a tap outside"
                                : "its steps",
          known) {}

// Where neither counters nor side cards stand. On a narrow screen those reach into the corners.
void Way::tapOutside(Game& game) {
    const float width = window().width;
    game.tapAt({DeviceUtil::isScaleForPad() ? width / 2 : width - 1, 1});
}

EveryDialog::EveryDialog(const char* suite, std::vector<DialogRow> rows, Game::Where where) {
    for (const DialogRow& row : rows) {
        // The place of the table is passed on, so that a report leads to it. Suite and row are
        // copied, because the tests run after this constructor has ended.
        testing::RegisterTest(suite, row.name.c_str(), nullptr, nullptr, where.file_name(),
                              static_cast<int>(where.line()), [suite, row] { return new DialogTest(suite, row); });
    }
}

Scene* showEmptyScene(Game& game) {
    Scene* scene = Scene::create();
    scene->addChild(ColorLayer::create(kBackdrop));
    Director::sharedInstance()->replaceScene(scene);
    // The frames let the change of scene take place, since callers go on to ask the director for
    // the running scene.
    game.frames(2);
    return scene;
}

std::vector<std::string> findOverflows(Node* root, const std::vector<std::string>& overhanging) {
    auto mayOverhang = [&](const std::string& text) {
        const Probing probing;
        // An exception can be written as the text itself or as the key of a text, which then holds
        // in every language.
        return std::ranges::any_of(overhanging, [&](const auto& name) { return text == name || text == uiText(name); });
    };
    PictureFiles files;
    std::vector<std::string> faults;
    for (Node* node : onScreen::nodes()) {
        if (!onScreen::isWithin(node, root) || node->getDisplayedOpacity() == 0) continue;
        if (const auto* label = dynamic_cast<const TextProtocol*>(node)) {
            const std::string& text = label->getString();
            const std::string fault = text.empty() || mayOverhang(text) ? "" : overflowOf(node, files);
            if (!fault.empty()) faults.push_back('"' + text + "\" " + fault);
        } else if (onScreen::buttonOf(node) == node && !isClipped(node) &&
                   !Rect({}, window()).contains(Game::middleOf(node))) {
            // For a button it is enough that its middle is on the screen, where a tap would land.
            faults.push_back(onScreen::describe(node) + " is off the screen");
        }
    }
    return faults;
}
