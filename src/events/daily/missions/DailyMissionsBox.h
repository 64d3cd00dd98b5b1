#pragma once

#include "ui/buttons/MainSpriteItem.h"
#include "ui/words/Texts.h"

class DailyMissionBoxData;
class UISpineAnimation;
enum class UISpineAnimationID : int;

// A box on the bar of the day's activity, with the points that open it.
class DailyMissionsBox : public MainSpriteItem {
public:
    enum class Status { Closed, Lit, Opened };

    static DailyMissionsBox* create(const Callback& callback, DailyMissionBoxData* box) {
        return make<DailyMissionsBox>(callback, box);
    }
    DailyMissionsBox();
    ~DailyMissionsBox() override;
    using MainSpriteItem::init;
    bool init(const Callback& callback, DailyMissionBoxData* box);

    DailyMissionBoxData* getBoxData() const { return boxData; }
    Status getBoxStatus() const { return status; }

    // Shows it closed.
    void reload(DailyMissionBoxData* box);
    void showClose();
    // Only a closed box lights up, and only a lit one opens.
    void showLight();
    void showOpen();
    // As one that was opened earlier.
    void showOpenIdle();

private:
    void loop(UISpineAnimationID id);

    RefPtr<DailyMissionBoxData> boxData;
    Status status = Status::Closed;
    Digits* requirement = nullptr;
    UISpineAnimation* animation = nullptr;
};
