#include "sample/art/rooms/Rooms.h"

#include "sample/art/Art.h"

#include <set>

// The files of the rooms, from their plans.
namespace {

using namespace plan;

const Size kEveryScreen(3900, 2170);
constexpr int kDownloadedBuilding = 2;
constexpr int kRoomsPerPack = 3;

std::string folderOf(const Room& room) { return numbered("Story/Building", room.building, "/Room") + room.key() + '/'; }

// A backdrop is too wide for an icon, which shows a patch of it.
Drawing iconOf(const Room& room, const Item& item, int skin) {
    const Drawing drawing = drawingOf(room, item, skin);
    if (!item.isBackdrop()) return drawing;
    return framed(
        [=](Canvas& canvas) {
            const float scale = canvas.side() / 900;
            canvas.draw(drawing, Placement::of({0, 230 * scale}, scale), {item.width, item.height});
        },
        kCream, 24);
}

// She walks in while the camera finds the room, and jumps for joy at every build.
void addGirl(Content& content, const Room& room, const Item& item, int itemID) {
    const std::string name = "SkinAni" + room.key() + "_0_0";
    Skeleton& skeleton = content.skeleton(folderOf(room) + "Animations/" + name + '/' + name);
    const Motion walk{.position = {{0, {-1100, 0}, Motion::Ease::Linear}, {0.9f, {}}},
                      .rotation = {{0, -4}, {0.15f, 4}, {0.3f, -4}, {0.45f, 4}, {0.6f, -4}, {0.75f, 4}, {0.9f, 0}}};
    skeleton.reach(0)
        .moves("*", motion::still().lasting(2))
        .moves(numbered("Begin", itemID), motion::still().lasting(2.6f))
        .moves(numbered("Happy", itemID), motion::still().lasting(0.6f));
    skeleton.part("girl")
        .at({item.x, item.y})
        .moves("Idle*", motion::breathe())
        .moves("Begin*", walk)
        .moves("Happy*", motion::hop())
        .add({item.width, item.height}, drawingOf(room, item, 0));
}

void addItem(Content& content, const Room& room, const Slot& slot, int skin, int itemID) {
    const Item& item = slot.items[itemID - 1];
    if (item.isSkeleton()) return addGirl(content, room, item, itemID);

    const std::string name = "Skin" + room.key() + numbered("_", slot.id) + numbered("_", skin) + numbered("-", itemID);
    const std::string skinName = numbered("Skin", skin), slotName = numbered("Slot", slot.id);
    const bool hasOwnFolder = skin != 0 && !room.isSnowy();
    const std::string folder = folderOf(room) + (hasOwnFolder ? skinName + '/' : "");
    const Size size(item.width, item.height);
    const Drawing drawing = drawingOf(room, item, skin);
    if (room.isFrame(item)) {
        const std::string& sheet = hasOwnFolder ? slotName : skinName;
        content.sheet(folder + sheet).add(sheet + '/' + name + ".png", size, drawing);
    } else {
        content.picture(folder + name + ".webp", size, drawing, item.isBackdrop() ? Scaled::From720 : Scaled::No);
    }
}

void addSlot(Content& content, const Room& room, const Slot& slot) {
    // The game enlarges the icons of the later buildings on sharp screens.
    const Size iconSize = room.building == 1 ? Size(290, 290) : Size(230, 230);
    const std::string icons = numbered("Icon", slot.id);
    for (int skin = 0; skin <= room.lastSkinOf(slot); ++skin) {
        for (int itemID = 1; itemID <= room.itemCountOf(slot, skin); ++itemID)
            addItem(content, room, slot, skin, itemID);
        if (skin == 0 || room.isSnowy() || slot.follows) continue;
        content.sheet(folderOf(room) + "Icons/" + icons)
            .add(icons + numbered("/", skin, ".png"), iconSize, iconOf(room, slot.items.front(), skin));
    }
}

void addSlotMarks(Content& content) {
    std::set<std::string> drawn;
    for (const Room& room : rooms()) {
        for (const Slot& slot : room.slots) {
            const Item& item = slot.items.front();
            const std::string frame =
                (room.isSnowy() ? "MainRoomLayer/SnowRoom/SlotType/" : "MainRoomLayer/SlotType/") +
                numbered("", static_cast<int>(item.piece), ".png");
            const Size size = room.isSnowy() ? Size(160, 160) : item.isBackdrop() ? Size(108, 108) : Size(136, 136);
            if (slot.id != 0 && drawn.insert(frame).second)
                content.sheet("MainLayer/MainRoomLayer").add(frame, size, iconOf(room, item, 1));
        }
    }
}

// The camera starts close on the moon, and draws back to the cottage in the cold. The girl has yet to come. The picture
// is larger than it is shown in the end, so that it is sharp from close by.
void addPreStory(Content& content, const Room& room) {
    constexpr float kSharpness = 1.5f;
    Room deserted = room;
    std::erase_if(deserted.slots.front().items, [](const Item& item) { return item.isSkeleton(); });
    const Drawing view = [=](Canvas& canvas) {
        canvas.draw(wholeRoom(deserted, 0), Placement::of(Vec2(290, -40) * kSharpness, 1.1f * kSharpness),
                    {4900, 2048});
    };
    // Around the moon it is less dark.
    const Drawing moonlight = [=](Canvas& canvas) {
        canvas.clip(circle(Vec2(-308, 364) * kSharpness, 350 * kSharpness), view, 350 * kSharpness);
    };
    content.picture(folderOf(room) + "Begin" + room.key() + "_0.webp", kEveryScreen * kSharpness,
                    tinted(faded(rgb(0x101c70), 0.3f), view) + moonlight, Scaled::From720);
}

// How it is announced and chosen. These come with the application, also for a room in a pack.
void addCards(Content& content, const Room& room) {
    const auto add = [&](const std::string& folder, const Size& size, float corner) {
        const auto card = [&](const char* look, const Drawing& view) {
            content.picture(folder + room.key() + look + ".webp", size, framed(view, kCream, corner), Scaled::From720);
        };
        card("", wholeRoom(room, room.isSnowy() ? 0 : 1));
        card("Gray", greyed(wholeRoom(room, 0)));
        card("Complete", wholeRoom(room));
    };
    add("Alert/RoomSelect/Room/", {1700, 1034}, 46);
    if (room.isSnowy()) add("Alert/UnlockNewStory/Room/", {1240, 780}, 24);
}

void addRooms(Content& content) {
    for (const Room& room : rooms()) {
        if (room.building == kDownloadedBuilding)
            content.pack(numbered("MainRoomPack2_", (room.id - 1) / kRoomsPerPack + 1), folderOf(room));
        // Every room loads this sheet, whether or not its fixed furniture is in it.
        content.sheet(folderOf(room) + "Constant").add("Constant/" + room.key() + ".png", {9, 9}, blank());
        for (const Slot& slot : room.slots) addSlot(content, room, slot);
        addCards(content, room);
        if (!room.isSnowy())
            content.picture(folderOf(room) + "Design.webp", kEveryScreen, wholeRoom(room), Scaled::From720);
        if (std::string_view(room.keys).find("PreStory") != std::string_view::npos) addPreStory(content, room);
        for (int skin = 0; skin <= room.lastSkinOf(room.slots.back()); ++skin)
            content.example("Whole" + room.key() + numbered("_", skin), {1440, 810}, wholeRoom(room, skin));
    }
    addSlotMarks(content);
}

const Feature kFeature(addRooms);

}
