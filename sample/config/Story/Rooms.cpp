/*
 * Turns each planned room into the text of one configuration file, nested as room, slots, skins
 * and items. roomText asks slotText for each slot, which asks skinText for each skin; that joins
 * itemText's items with invocationText's account of how they appear. Nothing is shared but the
 * constant plans, and the order of slots and items there is the order in the text.
 */
#include "sample/config/Story/RoomPlans.h"
#include "sample/packer/JsonText.h"
#include "sample/packer/Script.h"

#include <algorithm>

// The rooms' configuration, from their plans.
namespace {

using namespace plan;

// A worn piece shrinks away; worn walls stay until the new ones cover them.
constexpr int kShrinksAway = 3;
// The selector lies above or below the slot's icon, whichever has the room.
constexpr float kSelectorDistance = 470;
// Times the slot's id, so slot 3 waits 1.35 and slot 0 not at all.
constexpr float kReplayStep = 0.45f;

// The camera of a snow room counts in design units, from the lower left corner of what can be scrolled to.
std::string cameraAt(float x, float y) { return json((x + 2982) / 3.375f, ',', (y + 1180) / 3.375f); }

std::string itemText(const Room& room, const Item& item, int id) {
    // Backdrops get 2 even in a room with sheets, since isFrame leaves them out.
    const int display = item.isSkeleton() ? 1 : room.isFrame(item) ? 0 : 2;
    return json(R"({"ID":)", id, R"(,"ZOrder":)", item.z, R"(,"Display":)", display, R"(,"Pos":")", item.x, ',', item.y,
                '"', item.isBackdrop() ? R"(,"DefScale":{"D1080P":1.5,"D1620P":2.25})" : "", "},");
}

std::string invocationText(const Slot& slot, int skin) {
    // front() needs a slot with at least one item.
    if (slot.id == 0 || slot.items.front().isBackdrop()) return "{}";
    // Pairs of item number and entrance. The first sofa with its cat gives "1,7,2,2", and its worn
    // skin 0, which has one item, "1,3".
    std::string actions = json("1,", skin == 0 ? kShrinksAway : static_cast<int>(slot.items.front().entrance));
    for (std::size_t i = 1; skin != 0 && i < slot.items.size(); ++i)
        actions += json(',', i + 1, ',', static_cast<int>(slot.items[i].entrance));
    return json(R"({"DisplayType":1,"Hide":true,"Actions":")", actions, R"("})");
}

std::string skinText(const Room& room, const Slot& slot, int skin) {
    std::string items;
    // Numbered from 1, as the actions count them.
    for (int i = 0; i < room.itemCountOf(slot, skin); ++i) items += itemText(room, slot.items[i], i + 1);
    return json(R"({"ID":)", skin, ',', skin == room.lastSkinOf(slot) ? slot.lastSkin : "",
                R"("PartDelay":0.3,"ContDelay":)", slot.id * kReplayStep, R"(,"SkinItems":[)", items,
                R"(],"Invocation":)", invocationText(slot, skin), "},");
}

std::string sparkleText(int size, float x, float y) {
    return json(R"("ParticleItems":[{"ID":1,"Size":)", size, R"(,"Pos":")", x, ',', y, R"("}],)");
}

std::string slotText(const Room& room, const Slot& slot) {
    const Item& first = slot.items.front();
    // An icon at height 470 has its selector at 0, one at -170 at 300. The sparkle grows with the
    // first item: width 940 gives size 2, 210 is raised to 1 and 3900 held to 3.
    std::string text = json(R"({"ID":)", slot.id, R"(,"PreIDs":")", slot.after, R"(","Price":)", slot.price,
                            R"(,"TypeID":)", static_cast<int>(first.piece), R"(,"Pos":")", slot.iconX, ',', slot.iconY,
                            R"(","SelectorY":)", slot.iconY + (slot.iconY > 0 ? -1 : 1) * kSelectorDistance, ',',
                            sparkleText(std::clamp(static_cast<int>(first.width / 350), 1, 3), first.x, first.y));
    if (slot.follows) text += json(R"("Follow":)", slot.follows, R"(,"FollowDelay":0.3,)");
    // The camera follows a fifth of the icon's way: 420 across becomes 84, written as about 908.4.
    if (room.isSnowy()) text += json(R"("MapDisplay":")", cameraAt(slot.iconX / 5, -130), R"(_0.85_1",)");
    text += R"("Skins":[)";
    for (int skin = 0; skin <= room.lastSkinOf(slot); ++skin) text += skinText(room, slot, skin);
    return text + "]},";
}

std::string roomText(const Room& room) {
    std::string text = json('{', room.keys);
    if (room.isSnowy()) {
        text += json(R"("BeginDisplay":")", cameraAt(-1300, 200), "_1_0.3_", cameraAt(-80, -130), R"(_0.85_2_1_0.2",)");
    } else {
        // The comma comes first because the keys of these rooms end without one, while those of
        // snow rooms bring their own.
        text += json(R"(,"ParticleDelay":0.6,)", sparkleText(3, 0, 0));
    }
    text += R"("Slots":[)";
    for (const Slot& slot : room.slots) text += slotText(room, slot);
    return text + "]}";
}

const std::vector<Script> kRooms = [] {
    std::vector<Script> scripts;
    // The scripts keep references to the rooms, which last because rooms() returns a static
    // vector.
    for (const Room& room : rooms())
        scripts.emplace_back("Story/Rooms/Room" + room.key() + ".json", [&room] { return roomText(room); });
    return scripts;
}();

}
