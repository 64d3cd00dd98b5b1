/*
 * Turns numbers into paths and names. Plain animations are looked up in tables, while skins get a
 * path composed of their numbers, for which SkinFiles tells whether an item has a file of its own.
 * UISpineData appends the extensions to the paths.
 */
#include "ui/animation/UISpineRes.h"

#include "rooms/model/RoomFolder.h"
#include "ui/animation/SkinFiles.h"
#include "ui/animation/UISpineAnimationNames.h"
#include "ui/animation/UISpineFile.h"

#include <initializer_list>
#include <iterator>

namespace {

constexpr const char* kOwnFile = "-2";

// Numbers in a row, as "1_3_2".
std::string joined(std::initializer_list<int> numbers) {
    std::string text;
    // The text is empty only before the first number, so no underscore leads.
    for (int number : numbers) text += (text.empty() ? "" : "_") + std::to_string(number);
    return text;
}

// Files lie in a folder of their own name.
std::string inOwnFolder(const std::string& folder, const std::string& name) { return folder + name + "/" + name; }

std::string animationsOfRoom(int building, int room) { return roomFolder(building, room) + "/Animations/"; }

}

std::string UISpineRes::getFilePrefix(UISpineFileID file) {
    const UISpineFile* found = UISpineFile::find(file);
    return found ? found->prefix : "";
}

std::string UISpineRes::getAnimationName(UISpineAnimationID animation) {
    // Numbers start at 1 and places at 0: 75 reads place 74, "Countdown". The default number 0
    // gives -1 and so no name.
    const int place = static_cast<int>(animation) - 1;
    return place >= 0 && place < std::ssize(kUISpineAnimationNames) ? kUISpineAnimationNames[place] : "";
}

std::string UISpineRes::getStoryFilePrefix(int building, int room, int slot, int skin, int item) {
    // An own file replaces the skin number: 1, 2, 3 and skin 4 give SkinAni1_2_3_4, but
    // SkinAni1_2_3_7-2 when the own number is 7.
    const auto own = SkinFiles::findOwnStoryFile(building, room, slot, skin, item);
    return inOwnFolder(animationsOfRoom(building, room),
                       "SkinAni" + joined({building, room, slot, own.value_or(skin)}) + (own ? kOwnFile : ""));
}

std::string UISpineRes::getMergeBuildFilePrefix(int map, int land, int slot, int skin, int item) {
    const int own = SkinFiles::findOwnMergeFile(map, land, slot, skin, item);
    // These two look like slot 1.
    const bool borrows = map == 1 && land == 1 && skin == 1 && (slot == 6 || slot == 11);
    // Here the own number replaces the slot, not the skin, and it goes before borrowing. On map 1,
    // land 1, slot 6 with skin 1 gives MergeSkinAni1_1_1_1, but MergeSkinAni1_1_9_1-2 when the own
    // number is 9.
    const int fileSlot = own ? own : borrows ? 1 : slot;
    return inOwnFolder("Merge/MergeMap/Map" + std::to_string(map) + "/MergeLand" + joined({map, land}) + "/Animations/",
                       "MergeSkinAni" + joined({map, land, fileSlot, skin}) + (own ? kOwnFile : ""));
}

std::string UISpineRes::getPreStoryFilePrefix(int building, int room, int skin) {
    return inOwnFolder(animationsOfRoom(building, room), "BeginAni" + joined({building, room, skin}));
}
