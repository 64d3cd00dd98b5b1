#pragma once

#include "ui/buttons/MainMenuItemType.h"
#include "ui/buttons/MainReminderItem.h"

namespace quarn2d {
class QNEvent;
}

// A button of the home screen's bar. Whoever hears it pressed goes by its type. It twitches when a reward lands on it.
class MainMenuItem : public MainReminderItem {
public:
    using Type = MainMenuItemType;
    static constexpr int kHitActionTag = 101;

    static MainMenuItem* create(Type type, Node* node, const Callback& callback) {
        return make<MainMenuItem>(type, node, callback);
    }
    using MainReminderItem::init;
    virtual bool init(Type type, Node* node, const Callback& callback);
    ~MainMenuItem() override;

    // Set by the bar on buttons whose event can run out while they are shown.
    std::function<void(MainMenuItem*)> eventFinishedCallback;

    virtual Type getItemType() const { return itemType; }
    // Its place in a column of the bar.
    virtual void setRow(int value) { rowIndex = value; }
    virtual int getRow() const { return rowIndex; }

    // Of rewards that land in quick succession, only some are answered.
    virtual void runHitAction();
    virtual void runHitLightAction();
    virtual void hitActionEvent(quarn2d::QNEvent*) { runHitAction(); }

    void onEnter() override;
    void onExit() override;

protected:
    virtual Action* getHitAction();
    // Adds the button's listeners to the event centre, each time that it enters the scene. They are removed when it
    // leaves.
    virtual void registerEvent() {}
    virtual void unregisterEvent();

    Type itemType = Type::None;

private:
    int rowIndex = 0;
    bool eventsRegistered = false;
    double lastHitTime = 0;
    double lastLightTime = 0;
};
