#pragma once

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "desktop/SamplePlayer.h"
#include "engine/render/Sprite.h"
#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "tests/support/Game.h"

// A player early in the game who has heard every story, so that no pop-up comes between them and their rooms.
class RoomTest : public GameTest {
public:
    static RoomData* room(int building, int id) {
        return user()->getRoomData(building > 100 ? StoryBuildingType::Snow : StoryBuildingType::Main, building, id);
    }
    static int coins() { return user()->getCoinData()->getRealValue(); }
    static void setCoins(int amount) {
        user()->getCoinData()->use(coins(), true);
        user()->getCoinData()->reward(amount, true);
    }
    static void give(const std::string& reward) { user()->addReward(Reward::create(reward), false); }

    // Inside `prepare`. The slots are built, and have that skin.
    static void build(RoomData* where, const std::vector<int>& slotIDs, int skinID = 1) {
        for (int slotID : slotIDs) {
            where->activeSlot(slotID);
            where->getSlot(slotID)->selectSkin(skinID, true);
        }
        user()->saveRoom(where);
    }
    static void moveInto(RoomData* where);

    // A room that no configuration has, with the pictures of one that it has.
    static RefPtr<RoomData> madeUpRoom(StoryBuildingType type, int building, const std::string& slots) {
        const ConfigRecord record =
            quarn2d::QNJson::parseJson(R"({"Slots": [)" + slots + "]}", false)->dictionaryValue();
        return makeRef<RoomData>(type, building, makeRef<RoomCfg>(1, record).get());
    }

    // Whether a picture is there and can be seen in full.
    static bool isSeen(const std::string& picture) {
        const Node* node = onScreen::find(picture);
        return node && node->getDisplayedOpacity() == 255;
    }

protected:
    void startIn(
        int building, int id, const std::function<void()>& change = [] {}) {
        prepare([&] {
            moveInto(room(building, id));
            change();
        });
        start();
        seconds(1);
    }
};
