/*
 * Checks that shared objects are made on demand, end in the reverse order of their dependence and
 * can be made again, with destructors writing the order into story.
 */
#include "engine/base/Shared.h"

#include <gtest/gtest.h>

#include <string>

namespace {

std::string story;

struct Wallet {
    ~Wallet() { story += 'w'; }
    int coins = 0;
};

struct Player : Ref {
    static Player* get() { return shared<Player, &Player::load>(); }

    ~Player() override { story += 'p' + std::to_string(shared<Wallet>()->coins); }
    void load() {
        shared<Wallet>()->coins = 5;
        // Asked for in the middle of its own loading, the object must already be findable.
        foundWhileLoading = get();
    }

    Player* foundWhileLoading = nullptr;
};

}

TEST(Shared, ObjectsEndBeforeThoseThatTheyHaveAskedForAndStartAfresh) {
    Player* player = Player::get();
    EXPECT_EQ(player->foundWhileLoading, player);
    EXPECT_EQ(Player::get(), player);

    story.clear();
    endSharedObjects();
    EXPECT_EQ(story, "p5w");
    EXPECT_EQ(shared<Wallet>()->coins, 0);
}
