#pragma once

#include "data/TimeWindow.h"
#include "data/player/rewards/CounterData.h"

#include <utility>

// The player's lives. A level takes one, one comes back every half hour, and rewards add more or lift the limit for a
// while. No timer runs: the lives catch up with the device's clock when they are asked for.
class LivesData : public CounterData {
public:
    static constexpr int kDefaultLivesMaxNum = 5;
    static constexpr int kDefaultLivesRefillPrice = 900;
    static constexpr double kRefillSeconds = 1800;

    int getMaxNum() const { return kDefaultLivesMaxNum; }

    void updateLives();
    void updateLivesReal();
    void updateLivesTemp();

    int getNumReal() const { return real.num; }
    bool isFullReal() const { return real.isFull(); }
    bool isInUnlimitedReal();
    bool isEmptyReal();

    // Pays for a level. False when there is no life to pay with.
    bool use();
    // `alsoDisplay` moves a held display along.
    void refill(bool alsoDisplay);
    void reward(int count, bool overMax, bool alsoDisplay);
    void rewardUnlimited(double seconds, bool alsoDisplay);
    void grant(const Reward* reward, int quantity) override;

    // The life that a level took is owed to the player until the first move.
    bool canLivesReturn() const { return returnLives; }
    void finishLivesReturn() { change(returnLives, false); }
    void checkLivesReturn();
    void returnOneLives();

    // What the counters show: the held copy, or else the real lives.
    int getDispalyNum() const { return shown().num; }
    bool isDisplayFull() const { return shown().isFull(); }
    bool isDisplayInUnlimited() { return isTempDisplay() ? isInUnlimitedTemp() : isInUnlimitedReal(); }
    // The seconds left, and the date of the end.
    std::pair<double, double> getDisplayUnlimitedTime() const;
    // The seconds left, and those of a whole wait.
    std::pair<double, double> getDisplayNextLivesTime() const;

    bool isFullTemp() const { return display.isFull(); }
    bool isInUnlimitedTemp();
    void rewardTemp(int count, bool overMax);
    void rewardUnlimitedTemp(double seconds);

protected:
    void describe(SavedFields& fields) override;
    bool isOwnReward(const Reward* reward) const override;
    void copyRealToDisplay() override { display = real; }
    void addToDisplay(const Reward* reward, int quantity) override;

private:
    // The real lives and the displayed ones follow the same rules.
    struct Lives {
        int num = kDefaultLivesMaxNum;
        // When the wait for the next life began; 0 when there is none.
        double coolBegin = 0;
        TimeWindow unlimited;

        bool operator==(const Lives&) const = default;
        bool isFull() const { return num >= kDefaultLivesMaxNum; }
        // Forgets a window that is over.
        bool checkUnlimited();
        void update();
        void fill();
        void spend();
        void add(int count, bool overMax);
        void addUnlimited(double seconds);
    };

    const Lives& shown() const { return isTempDisplay() ? display : real; }
    template <class Step> void changeLives(bool alsoDisplay, Step step);

    Lives real;
    Lives display;
    bool returnLives = false;
    // The life that is owed was one above the maximum.
    bool returnOverMax = false;
};
