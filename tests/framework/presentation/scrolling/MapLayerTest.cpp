/*
 * Scrolls a tall map of pages that holds pictures just for a window of pages around the view, and
 * checks which of them are loaded, loading or displayed. Showing the map loads the first window at
 * once, while pages reached later are decoded in the background, so the tests control whether a
 * frame runs in between. The later tests cover pictures that fail, maps that end early and maps
 * read from property lists.
 */
#include "engine/base/AutoreleasePool.h"
#include "engine/events/EventDispatcher.h"
#include "framework/presentation/scrolling/QNMapLayer.h"
#include "tests/support/Await.h"
#include "tests/support/Sandbox.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Painting.h"

#include <string>
#include <vector>

using namespace quarn2d;

// Twenty pages of 800 in a view of 1280.
class MapLayerTest : public Stage {
protected:
    MapLayerTest() {
        Painting picture(8, 16, [](int x, int y) { return Color4(30 * x, 15 * y, 0); });
        for (int i = 0; i < 20; i++) {
            files.push_back("Map/" + std::to_string(i) + ".webp");
            sandbox.addResource(files.back(), picture.webp());
        }
    }

    QNMapLayer* create() { return QNMapLayer::create(files, 50, {480, 1280}, {480, 800}); }
    // The pages with pictures, as "3-9".
    static std::string loaded(QNMapLayer* map) {
        // Finds the first unbroken run of loaded pages; a second run after a gap would not show.
        // With nothing loaded, twenty pages give "20-19".
        int first = 0;
        while (first < map->getNumberOfPage() && !map->getPage(first)->isLoaded()) first++;
        int end = first;
        while (end < map->getNumberOfPage() && map->getPage(end)->isLoaded()) end++;
        return std::to_string(first) + "-" + std::to_string(end - 1);
    }
    bool awaitPage(QNMapLayer* map, int page) {
        return await([=] { return map->getPage(page)->isLoaded(); });
    }

    Sandbox sandbox;
    std::vector<std::string> files;
};

TEST_F(MapLayerTest, HoldsThePicturesAroundTheView) {
    struct Case {
        float point;
        int cache;
        float offset;
        const char* pages;
    };
    for (const Case& each : {
             // The point is brought to the middle of the view: 4640 - 1280 / 2 = 4000, so pages 5
             // and 6 are seen. The offset stops at the ends, the last at 20 × 800 - 1280 = 14720,
             // and there the window shifts inwards to keep its seven pages. A cache larger than
             // the map takes all of them.
             Case{4640, 7, -4000, "3-9"},
             {0, 7, 0, "0-6"},
             {99999, 7, -14720, "13-19"},
             {4640, 2, -4000, "5-6"},
             {4640, 99, -4000, "0-19"},
         }) {
        SCOPED_TRACE(each.point);
        RefPtr<QNMapLayer> map = create();
        map->setNumberOfCache(each.cache);
        map->showInNode(scene, {240, each.point});
        EXPECT_EQ(map->getContentOffset(), Vec2(0, each.offset));
        EXPECT_EQ(loaded(map), each.pages);
        // Called again on a map already shown, this must not take away a page in view.
        map->initPages({240, 4640});
        EXPECT_EQ(map->getPage(5)->isDisplayed(), true);
        map->removeFromParent();
    }
    RefPtr<QNMapLayer> map = create();
    map->showInNode(nullptr, Vec2());
    EXPECT_FALSE(map->getPage(0)->isLoaded());
    // Page numbers outside the map give null.
    EXPECT_FALSE(map->getPage(-1));
    EXPECT_FALSE(map->getPage(20));
}

TEST_F(MapLayerTest, WaitsJustShortOfAPageThatIsNotThereYet) {
    RefPtr<QNMapLayer> map = create();
    map->setNumberOfCache(3);
    map->showInNode(scene, {240, 0});
    EXPECT_EQ(loaded(map), "0-2");

    // The window moves on with the view, so page 3 is asked for when page 1 is at the bottom.
    map->setContentOffset({0, -900}, false);
    EXPECT_TRUE(map->getPage(3)->isLoading());
    // Without a frame in between, in which the picture could come.
    EventDispatcher* input = director.getEventDispatcher();
    input->touchBegan(0, {240, 700});
    input->touchMoved(0, {240, 300});
    input->dispatchPending();
    // Page 3 starts at 2400. The drag of 400 would take the upper edge of the view from 2180 to
    // 2580, so it is stopped at 2399, an offset of -1119.
    EXPECT_EQ(map->getContentOffset().y, 1280 + 1 - 2400) << "one short of page 3";
    ASSERT_TRUE(awaitPage(map, 3));
    drag({240, 200});
    // The same touch goes on from 300 to 200 and moves the map by just these 100; the part held
    // back before is not made up.
    EXPECT_EQ(map->getContentOffset().y, 1280 + 1 - 2400 - 100);
    EXPECT_TRUE(map->getPage(3)->isDisplayed());
}

TEST_F(MapLayerTest, GoesOnPastAPictureThatCannotBeRead) {
    files[8] = "Map/None.webp";
    // Page 8 fills 6400 to 7200, in the middle of the view. Unlike a page still loading, one that
    // failed must not hold back a drag in either direction, so both go the full 1000.
    for (float step : {-1000.0f, 1000.0f}) {
        SCOPED_TRACE(step);
        RefPtr<QNMapLayer> map = create();
        map->showInNode(scene, {240, 640 + 6200});
        press({240, 600});
        drag({240, 600 + step});
        EXPECT_EQ(map->getContentOffset().y, -6200 + step);
        EXPECT_FALSE(map->getPage(8)->isDisplayed());
        lift();
        map->removeFromParent();
    }
}

TEST_F(MapLayerTest, KeepsThePicturesOfPagesLeftBehind) {
    std::vector<int> left;
    RefPtr<QNMapLayer> map = create();
    map->didUnloadPageCallback = [&left](QNMapLayer*, int page) { left.push_back(page); };
    map->setNumberOfCache(2);
    map->showInNode(scene, {240, 0});
    map->setContentOffset({0, -1600}, false);
    // The view now covers 1600 to 2880, pages 2 and 3, so with a cache of two both earlier pages
    // are given up, in order.
    EXPECT_EQ(left, (std::vector<int>{0, 1}));
    EXPECT_FALSE(map->getPage(0)->isLoaded());
    map->setContentOffset({0, 0}, false);
    EXPECT_TRUE(map->getPage(0)->isDisplayed()) << "without a new decode";
}

TEST_F(MapLayerTest, MayEndWhileItsPicturesAreDecoded) {
    RefPtr<QNMapLayer> map = create();
    map->showInNode(scene, {240, 0});
    map->setContentOffset({0, -8000}, false);
    EXPECT_TRUE(map->getPage(10)->isLoading());
    // Keeps the page alive beyond its map, so that it can be questioned at the end.
    RefPtr<QNMapPage> page = map->getPage(10);
    map->removeFromParent();
    map = nullptr;
    // No frame runs, in which the picture could still arrive.
    AutoreleasePool::drain();
    // Another map asks for the same file while the first decode may still be running. The new page
    // must get its picture, and the page left over from the old map must not.
    RefPtr<QNMapLayer> next = create();
    next->getPage(10)->loadAsync();
    EXPECT_TRUE(awaitPage(next, 10));
    EXPECT_FALSE(page->isLoaded());
}

TEST_F(MapLayerTest, IsReadFromAPropertyList) {
    auto list = [](const std::string& content) {
        return "<plist version=\"1.0\"><dict>" + content + "</dict></plist>";
    };
    auto size = [](const std::string& key, const std::string& text) {
        return "<key>" + key + "</key><dict><key>D480P</key><string>" + text + "</string></dict>";
    };
    // The integer is no file name and is passed over, which leaves three pages. The missing file
    // stays a page, but one without a picture.
    std::string images = "<key>Images</key><array><string>Map/0.webp</string><integer>5</integer>"
                         "<string>Map/None.webp</string><string>Map/2.webp</string></array>";
    sandbox.addResource("Good.plist",
                        list(images + size("BoundSize", "{400,600}") + size("PageSize", "{300,500}") +
                             size("LastPageSize", "{300,200}") + "<key>NumOfCache</key><integer>4</integer>"));
    sandbox.addResource("Window.plist", list(images + "<key>BoundSize</key><dict><key>UseWinSize</key><true/>"
                                                      "<key>D480P</key><string>{400,600}</string></dict>"));
    sandbox.addResource("Damaged.plist", list(images + size("BoundSize", "{}") + size("PageSize", "{0,-5}") +
                                              "<key>ImageScale</key><string>x</string><key>NumOfCache</key><dict/>"));
    // The cut falls inside the integer, after a complete first file name; even so, no page is
    // taken from a broken list.
    sandbox.addResource("Torn.plist", list(images).substr(0, 90));

    struct Case {
        const char* file;
        int pages;
        Size bound;
        Size content;
        int cache;
    };
    for (const Case& each : {
             // The content height is 500 + 500 + 200 = 1200, as the last page has its own size. In
             // the next list UseWinSize outweighs the size given, and pages without a usable size
             // take that of the bounds: 3 × 720 = 2160.
             Case{"Good.plist", 3, {400, 600}, {300, 1200}, 4},
             {"Window.plist", 3, {1280, 720}, {1280, 2160}, 7},
             {"Damaged.plist", 3, {1280, 720}, {1280, 2160}, 7},
             {"Torn.plist", 0, {1280, 720}, {1280, 0}, 7},
             {"None.plist", 0, {1280, 720}, {1280, 0}, 7},
         }) {
        SCOPED_TRACE(each.file);
        RefPtr<QNMapLayer> map = QNMapLayer::create(each.file);
        // Even a torn or missing list gives a map, an empty one, which must bear being shown and
        // dragged.
        ASSERT_TRUE(map);
        EXPECT_EQ(map->getNumberOfPage(), each.pages);
        EXPECT_EQ(map->getBoundSize(), each.bound);
        EXPECT_EQ(map->getScrollSize(), each.content);
        EXPECT_EQ(map->getNumberOfCache(), each.cache);
        map->showInNode(scene, {0, 0});
        press({100, 400});
        drag({100, 100});
        lift();
        // Leaves time for pictures still being decoded before the pages are checked.
        seconds(0.5);
        for (int i = 0; i < each.pages; i++) EXPECT_EQ(map->getPage(i)->isLoaded(), i != 1) << "a gap at 1";
        map->removeFromParent();
    }
}
