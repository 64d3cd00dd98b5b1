/*
 * Tests the program that makes the sample package, from single shapes up to whole folders on disk.
 * The first tests need no files: they compare picture keys, look at painted pixels and check how a
 * page is laid out. The Generator tests swap in their own rows, make a Package from them and write
 * it to a temporary folder, then compare the counts of pictures made and files written or read the
 * results back. The package folder and the cache are separate, so a test can keep one while it
 * changes the other.
 */
#include "puzzle/model/BoardSkeletons.h"
#include "sample/generator/Content.h"
#include "sample/generator/Package.h"
#include "sample/generator/Texts.h"
#include "sample/generator/WholeFiles.h"
#include "sample/kit/Page.h"
#include "ui/animation/SharedSkeletons.h"

#include <gtest/gtest.h>
#include <rapidjson/document.h>

#include <unistd.h>

#include <fstream>
#include <set>

namespace {

namespace fs = std::filesystem;

// The one feature of this program, which each test gives its rows.
std::function<void(Content&)> rows;
// Looks up rows at the time of the call, so make() can exchange them for each package. They must
// be set before a Content is built.
const Feature kFeature([](Content& content) { rows(content); });

// Captures by value, because the drawing is used after the shape and paint passed in are gone.
Drawing filled(const Shape& shape, const Paint& paint = kRed.base) {
    return [=](Canvas& canvas) { canvas.fill(shape, paint); };
}

// Pixels have four bytes with alpha last. At (12, 12) in a bitmap 50 wide that is byte 4 * (12 *
// 50 + 12) + 3 = 2451.
int alphaAt(const Bitmap& bitmap, int x, int y) { return bitmap.bytes[4 * (y * bitmap.width + x) + 3]; }

class Generator : public ::testing::Test {
protected:
    // Gives the tests a single text, "Yes", to start from.
    Generator() { writeFile(root / "text/UIGameText/A.txt", "Yes = Yes\n"); }
    ~Generator() override { fs::remove_all(root); }

    Package make(std::function<void(Content&)> newRows) const {
        rows = std::move(newRows);
        Package package;
        const Texts texts(root / "text", package);
        // Building these two objects is what fills the package. The texts come first because the
        // content refers to them, and the rows must be in place by then.
        const Content content(texts, package);
        return package;
    }
    Package::Counts write(const Package& package, const char* folder = "package", const char* cache = "cache") const {
        return package.write(root / folder, root / cache);
    }
    // Only the dot depends on the radius. The sheet "Other" stays the same, so the tests can see
    // whether it is left alone.
    Package withDot(float radius) const {
        return make([=](Content& content) {
            content.sheet("Changed").add("Dot.png", {40, 40}, filled(circle(radius)));
            content.sheet("Other").add("Box.png", {40, 40}, filled(box(9, 9)));
        });
    }

    // The process id keeps test programs that run at the same time out of each other's folders.
    const fs::path root = fs::temp_directory_path() / ("sample-test-" + std::to_string(getpid()));
};

}

TEST(PictureKey, DiffersWheneverThePictureMayDiffer) {
    const Shape dot = circle(5);
    const Shape bar = box(12, 4);
    // Many entries differ from another in one respect only, such as the order of a subtraction,
    // the order of painting or one number.
    const Drawing drawings[] = {
        blank(),
        filled(dot),
        filled(circle(6)),
        filled(circle({1, 0}, 5)),
        filled(dot, kBlue.base),
        filled(dot, {kRed.base, kBlue.base}),
        filled(dot + bar),
        filled(dot & bar),
        filled(dot - bar),
        filled(bar - dot),
        filled(melted(dot, bar, 2)),
        filled(melted(dot, bar, 3)),
        filled(grown(1, dot)),
        filled(ring(1, dot)),
        filled(turned(10, bar)),
        filled(arc(5, 0, 90, 1)),
        filled(arc(5, -10, 100, 1)),
        filled(line({}, {5, 0}, 1)),
        filled(line({}, {5, 0}, 1, 2)),
        filled(lettering("a", 10)),
        filled(lettering("b", 10)),
        filled(dot) + filled(bar, kBlue.base),
        filled(bar, kBlue.base) + filled(dot),
        faded(0.5f, filled(dot)),
        faded(0.5f, filled(bar)),
        faded(0.6f, filled(dot)),
        greyed(filled(dot)),
        [&](Canvas& canvas) { canvas.glow(dot, kRed.base, 2); },
        [&](Canvas& canvas) { canvas.glow(dot, kRed.base, 3); },
        [&](Canvas& canvas) { canvas.shade(dot, kRed.base, 3); },
    };
    std::set<std::uint64_t> keys;
    for (const Drawing& drawing : drawings) keys.insert(Canvas::record({20, 20}, drawing).getKey().getValue());
    // The set drops equal keys, so a single clash makes it smaller than the list.
    EXPECT_EQ(keys.size(), std::size(drawings));
    // A circle built anew gets the same key, so the key depends on what is drawn and not on the
    // object. The next line shows that the canvas size is part of it.
    EXPECT_TRUE(keys.contains(Canvas::record({20, 20}, filled(circle(5))).getKey().getValue()));
    EXPECT_FALSE(keys.contains(Canvas::record({20, 21}, filled(dot)).getKey().getValue()));
}

TEST(Painting, CoversWhatTheShapeCoversWithYUpwards) {
    // The origin is the middle of the canvas, so the box spans x from -50 to 0 and y from 0 to 50,
    // the upper left quarter. At half scale that is pixels 0 to 24 both ways, with a hole of
    // radius 5 around (12.5, 12.5).
    const Bitmap bitmap =
        Canvas::record({100, 100}, filled(box({-25, 25}, 50, 50) - circle({-25, 25}, 10))).paint(0.5f);
    EXPECT_EQ(bitmap.width, 50);
    EXPECT_EQ(alphaAt(bitmap, 0, 0), 255);
    EXPECT_EQ(alphaAt(bitmap, 24, 24), 255);
    EXPECT_EQ(alphaAt(bitmap, 12, 12), 0);
    // One pixel to the right of the box, and on the next line one pixel below it. With y downwards
    // the box would lie in the lower half.
    EXPECT_EQ(alphaAt(bitmap, 25, 24), 0);
    EXPECT_EQ(alphaAt(bitmap, 24, 25), 0);
}

TEST(Painting, KeepsThePicturesOfAPageApart) {
    Page::Pictures pictures;
    for (int i = 1; i <= 30; ++i)
        pictures.push_back(std::make_shared<Picture>(Canvas::record(Size(i * 7 % 40 + 1, i), filled(everywhere()))));
    const Page page(pictures, 1);
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const Rect& place = page.getPlace(i);
        // A place that equals its own overlap with the page lies wholly inside it.
        EXPECT_EQ(place.intersection({{}, page.getSize()}), place);
        // Grown by 1.5 on each side, hence 3 in width and height. Other pictures have to stay out
        // of this margin.
        const Rect room(place.origin - Vec2(1.5f, 1.5f), Size(Vec2(place.size) + Vec2(3, 3)));
        for (std::size_t other = 0; other < i; ++other) EXPECT_FALSE(room.intersects(page.getPlace(other)));
    }
}

TEST_F(Generator, PaintsOnlyWhatNobodyHasPaintedBefore) {
    const Package::Counts first = write(withDot(5));
    EXPECT_EQ(write(withDot(5)).written, 0);

    // The one sheet, for both classes of screens.
    const Package::Counts changed = write(withDot(6));
    // Only "Changed" is painted again, once for each class of screens, while "Other" comes from
    // the cache.
    EXPECT_EQ(changed.made, 2);
    EXPECT_EQ(changed.written, 2);

    const Package::Counts copy = write(withDot(5), "copy");
    // The new folder is filled wholly from the cache, which still has the dot of radius 5 although
    // the package has moved on to 6.
    EXPECT_EQ(copy.made, 0);
    EXPECT_EQ(copy.written, first.written);
    EXPECT_NE(readFile(root / "copy/720P/Changed.webp"), readFile(root / "package/720P/Changed.webp"));

    // With an empty cache everything is painted again, even though the folder "copy" is already
    // complete.
    EXPECT_EQ(write(withDot(5), "copy", "cache-of-another-kit").made, first.made);
}

TEST_F(Generator, RestoresWhatIsLostAndRemovesWhatIsNoLongerMade) {
    write(withDot(5));
    fs::remove(root / "package/720P/Other.webp");
    writeFile(root / "package/720P/Old.webp", "old");
    writeFile(root / "package/Config/config.bin", "the packer's");
    // Only the lost picture is written. The stray one is removed, while the file in Config, which
    // these rows do not make, has to stay.
    EXPECT_EQ(write(withDot(5)).written, 1);
    EXPECT_FALSE(fs::exists(root / "package/720P/Old.webp"));
    EXPECT_TRUE(fs::exists(root / "package/Config/config.bin"));
}

TEST_F(Generator, LeavesAFolderReadableWhileItIsBroughtUpToDate) {
    const fs::path folder = root / "Config";
    // The map is the whole content wanted: files that a later call no longer names are deleted.
    updateFolder(folder, {{"same.bin", "a"}, {"Levels/changed.bin", "old"}, {"Levels/gone.bin", "c"}});
    // Sets a time that no fresh write would leave, so a rewrite of the unchanged file shows.
    fs::last_write_time(folder / "same.bin", {});
    // As a game that runs meanwhile.
    std::ifstream reader(folder / "Levels/changed.bin");
    updateFolder(folder, {{"same.bin", "a"}, {"Levels/changed.bin", "new"}, {"Rooms/new.bin", "d"}});

    EXPECT_EQ(fs::last_write_time(folder / "same.bin"), fs::file_time_type()) << "it was written again";
    // Nothing was read before the update, so the old text can only come from the old file. The new
    // content must therefore arrive as another file under the same name, not be written into the
    // open one.
    EXPECT_EQ(std::string(std::istreambuf_iterator(reader), {}), "old") << "it was changed under its reader";
    EXPECT_EQ(readFile(folder / "Levels/changed.bin"), "new");
    EXPECT_EQ(readFile(folder / "Rooms/new.bin"), "d");
    EXPECT_FALSE(fs::exists(folder / "Levels/gone.bin"));
}

TEST_F(Generator, WarnsOfRowsThatCannotBeMeant) {
    const std::function<void(Content&)> mistakes[] = {
        [](Content& content) {
            for (int i = 0; i < 2; ++i) content.sheet("A").add("A.png", {9, 9}, blank());
        },
        [](Content& content) {
            for (int i = 0; i < 2; ++i) content.picture("A.webp", {9, 9}, blank(), Scaled::From720);
        },
        [](Content& content) {
            // The second pattern has two letters swapped and fits no animation.
            content.skeleton(SharedSkeletons::CoinAni).add({9, 9}, blank()).in("Idle Idel*");
        },
        [](Content& content) { content.text("No", "Fr"); },
    };
    // Each mistake must give one warning and no more. The last one translates "No", which the
    // texts of the fixture do not contain.
    for (const auto& mistake : mistakes) EXPECT_EQ(make(mistake).getWarnings().size(), 1u);
    EXPECT_TRUE(withDot(5).getWarnings().empty());
    // A second file gives "Yes" another wording, which is enough for a warning though the rows are
    // sound.
    writeFile(root / "text/UIGameText/B.txt", "Yes = Yeah\n");
    EXPECT_EQ(withDot(5).getWarnings().size(), 1u);
    // A picture 7000 wide is refused outright instead of being warned about.
    EXPECT_THROW(make([](Content& content) { content.picture("A.webp", {7000, 9}, blank()); }), std::runtime_error);
}

TEST_F(Generator, ShowsTheLastPictureThatFitsBothAnimationAndSkin) {
    write(make([](Content& content) {
        Skeleton& portal = content.skeleton(BoardSkeletons::PortalAni);
        // Patterns are separated by spaces and "*" stands for any ending or beginning. Rows
        // overlap on purpose, and a later one that fits wins over an earlier one.
        portal.add({10, 10}, blank()).in("Idle* Clear*");
        portal.add({20, 20}, blank()).in("*Lv2");
        portal.add({30, 30}, blank()).in("Idle*").skin("Red");
    }));
    rapidjson::Document tree;
    tree.Parse(readFile(root / "package/GameLayer/Animations/PortalAni/PortalAni.json").c_str());
    const auto widthIn = [&](const char* animation, const char* skin) {
        for (const auto& [name, timeline] : tree["animations"].GetObject()) {
            // Animations that look alike can share one timeline, which lists its further names
            // under "also".
            if (name != animation && std::count(timeline["also"].Begin(), timeline["also"].End(), animation) == 0)
                continue;
            const auto& picture = timeline["slots"]["body"]["picture"][0][1];
            // The asked skin goes first and the default skin fills in what it lacks.
            for (const auto* slots : {&tree["skins"][skin], &tree["skins"]["default"]}) {
                if (slots->HasMember("body") && (*slots)["body"].HasMember(picture))
                    return (*slots)["body"][picture]["width"].GetInt();
            }
        }
        return 0;
    };
    // Only the first row fits here. IdleLv2 also fits the second, which gives 20, and with the
    // skin Red the third, which gives 30. ClearLv2 does not fit "Idle*", so even in Red it stays
    // at 20, and Shoot fits no row and gives 0.
    EXPECT_EQ(widthIn("IdleLv1", "default"), 10);
    EXPECT_EQ(widthIn("IdleLv2", "Green"), 20);
    EXPECT_EQ(widthIn("IdleLv2", "Red"), 30);
    EXPECT_EQ(widthIn("ClearLv2", "Red"), 20);
    EXPECT_EQ(widthIn("Shoot", "Red"), 0);
}
