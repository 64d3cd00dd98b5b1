#pragma once

#include "ui/buttons/MainItemReminderNode.h"
#include "ui/buttons/MainSpriteItem.h"

// A button that can carry a reminder badge. A subclass says when one is due, and calls `updateReminder` whenever that
// may have changed.
class MainReminderItem : public MainSpriteItem {
public:
    using Style = MainItemReminderNode::Style;

    static MainReminderItem* create(Node* node, const Callback& callback) {
        return make<MainReminderItem>(node, callback);
    }

    virtual void setStyle(Style value);
    virtual Style getStyle() const { return style; }
    virtual void updateReminder(bool animated);

protected:
    virtual void createReminderNode();
    virtual bool needDisplayReminder() { return false; }
    // On the picture, in design units from its lower left corner.
    virtual Vec2 getReminderPosition();
    virtual int getReminderNum() { return 1; }

    Style style = Style::Mark;
    MainItemReminderNode* reminderNode = nullptr;
};
