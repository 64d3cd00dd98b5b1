/*
 * Plays the movements of a small exported armature on a test stage and checks both the events it
 * tells and the pixels it draws. The fixture puts the picture and the export into a sandbox,
 * registers the export and records the callbacks in a list. The tests then let time pass and look
 * at that list or at the screen. Others take the data away under a living armature, or feed in
 * damaged exports.
 */
#include "engine/armature/Armature.h"

#include "engine/armature/ArmatureDataManager.h"
#include "engine/render/TextureCache.h"
#include "tests/support/Sandbox.h"
#include "tests/support/Stage.h"
#include "tests/support/pictures/Painting.h"
#include "tests/support/pictures/Screen.h"

namespace {

using Told = std::vector<std::string>;

constexpr Color4 kRed{255, 0, 0};

// The export names its picture as Burst0.png alone, which is looked for in the folder of the
// export.
const std::string kFile = "burst/Burst.ExportJson";
// A square of 20 that rises by 50, or stands 50 to the left.
const std::string kExport = R"({
    "name": "Burst",
    "pictures": [{"file": "Burst0.png", "regions": {"star": [0, 0, 4, 4]}}],
    "bones": [{"name": "star"}],
    "slots": [{"name": "star", "bone": "star", "picture": "star"}],
    "skins": {"default": {"star": {"star": {"width": 20, "height": 20}}}},
    "animations": {
        "Open": {"bones": {"star": {"position": [[0, 0, 0], [0.5, 0, 50]]}}},
        "Wait": {"bones": {"star": {"position": [[0, -50, 0], [0.5, -50, 0]]}}, "blend": 0.4}
    }
})";

class Armatures : public Stage {
protected:
    // The picture has to be there before addFile, which refuses an export whose picture is
    // missing.
    Armatures() {
        sandbox.addResource("burst/Burst0.png", Painting(4, 4, [](int, int) { return kRed; }).png());
        sandbox.addResource(kFile, kExport);
        EXPECT_TRUE(ArmatureDataManager::addFile(kFile));
    }
    // The registered data does not belong to the fixture, so it is taken out here. One test has
    // already removed it by then, and a second removal must do no harm.
    ~Armatures() override { ArmatureDataManager::removeFile(kFile); }

    Armature* add() {
        Armature* armature = Armature::create("Burst");
        armature->setMovementCallback([this](Armature*, Armature::MovementEvent event, const std::string& movement) {
            // Indexed by the value of the event, so the order must match that of MovementEvent.
            constexpr const char* kNames[] = {"start ", "complete ", "loop "};
            told.push_back(kNames[static_cast<int>(event)] + movement);
        });
        scene->addChild(armature);
        return armature;
    }

    Sandbox sandbox;
    Told told;
};

}

TEST_F(Armatures, TellHowTheirMovementsGo) {
    Armature* armature = add();
    EXPECT_EQ(armature->getContentSize(), Size());
    armature->play("Open");
    // Playing tells nothing by itself; the start is told once time passes.
    EXPECT_EQ(told, Told());
    seconds(1);
    armature->play("Wait", -1, true);
    // The movement lasts 0.5 seconds, so 1.1 seconds hold two full turns and the list gets two
    // loops.
    seconds(1.1);
    // An unknown one ends all the same.
    armature->play("Unknown", -1, true);
    frames(1);
    EXPECT_EQ(told, Told({"start Open", "complete Open", "start Wait", "loop Wait", "loop Wait", "start Unknown",
                          "complete Unknown"}));
}

TEST_F(Armatures, GoOnInsideTheirCallback) {
    Armature* armature = add();
    armature->setMovementCallback([this](Armature* self, Armature::MovementEvent event, const std::string& movement) {
        if (event == Armature::MovementEvent::Start) return;
        told.push_back(movement);
        // The callback changes the very armature that is calling it: it first switches the
        // movement, then takes the armature off the scene. The list must stay at two entries
        // afterwards.
        movement == "Open" ? self->play("Wait", -1, true) : self->removeFromParent();
    });
    armature->play("Open");
    seconds(3);
    EXPECT_EQ(told, Told({"Open", "Wait"}));
    EXPECT_EQ(scene->getChildrenCount(), 0);
}

TEST_F(Armatures, ShowTheirMovementsAfterTheDataHasGone) {
    Screen screen({200, 200});
    Armature* armature = add();
    armature->setPosition(100, 100);
    auto isAt = [&](int x, int y) {
        frames(1);
        return screen.capture("Armature").at(x, y) == kRed;
    };
    // From here on the armature lives on what it holds itself. A new one can no longer be created
    // by name, but the old one must still move and draw.
    ArmatureDataManager::removeFile(kFile);
    ArmatureDataManager::removeFile("never/Added.ExportJson");
    TextureCache::remove("burst/Burst0.png");
    EXPECT_FALSE(Armature::create("Burst"));

    armature->play("Open");
    EXPECT_TRUE(isAt(100, 100));
    seconds(1);
    EXPECT_TRUE(isAt(100, 150));
    armature->play("Open");
    EXPECT_TRUE(isAt(100, 100));
    seconds(1);

    // In the movement's own blend time, then at once.
    armature->play("Wait");
    seconds(0.2);
    // Half of the blend time of 0.4 has passed, so the star is half way between (100, 150) and
    // (50, 100). The square reaches 10 to each side, which leaves room for the extra frame that
    // isAt runs.
    EXPECT_TRUE(isAt(75, 125));
    seconds(0.3);
    EXPECT_TRUE(isAt(50, 100));
    armature->play("Open", 0);
    EXPECT_TRUE(isAt(100, 100));
}

TEST_F(Armatures, DamagedExportsAreRefused) {
    auto adds = [this](const std::string& text) {
        sandbox.addResource("burst/Other.ExportJson", text);
        return ArmatureDataManager::addFile("burst/Other.ExportJson");
    };
    // Cuts the export off at every ninth byte, beginning with an empty file. The size stays below
    // the full length, so the whole export is never among them.
    for (std::size_t size = 0; size < kExport.size(); size += 9) EXPECT_FALSE(adds(kExport.substr(0, size))) << size;
    const std::pair<const char*, const char*> damages[] = {
        {R"("name": "Burst")", R"("name": "")"},
        {"Burst0.png", "Missing.png"},
        {"[0, 0, 4, 4]", "[0, 0, 5, 4]"},
        {"[0, 0, 4, 4]", "[0, 0, 4]"},
    };
    // Each damage leaves the JSON readable but breaks its meaning: an empty name, a missing
    // picture, a region wider than the picture of 4 by 4, and a region of three numbers.
    for (const auto& [part, damage] : damages) {
        std::string text = kExport;
        EXPECT_FALSE(adds(text.replace(text.find(part), std::string(part).size(), damage))) << damage;
    }
    EXPECT_FALSE(ArmatureDataManager::addFile("Missing.ExportJson"));
    EXPECT_FALSE(Armature::create(""));
}
