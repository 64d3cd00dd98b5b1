#pragma once

#include "ui/home/EarningsTask.h"

class CollectProgressItem;

// Flies what the last level has collected to the bar, and waits while that passes the stages that it fills.
class MainTaskCollect : public EarningsTask {
public:
    MainTaskCollect(HomeScreen* layer, Callback completed);
    ~MainTaskCollect() override;
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;

private:
    void updateCollectProgress(bool itemsHaveLanded);
    void clearProgressItem();
    void clear() override;

    RefPtr<CollectProgressItem> progressItem;
};
