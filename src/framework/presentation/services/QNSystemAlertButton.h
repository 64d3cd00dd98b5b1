/*
 * Pairs a button's title with the action to run when it is pressed. The alert helper reads the
 * title when it shows the dialog and runs the action when the press is reported.
 */
#pragma once

#include "engine/base/Ref.h"

#include <functional>
#include <string>
#include <utility>

namespace quarn2d {

class QNSystemAlert;

class QNSystemAlertButton : public Ref {
public:
    using Action = std::function<void(QNSystemAlert*, QNSystemAlertButton*)>;

    static QNSystemAlertButton* create(const std::string& title, const Action& action) {
        return makeValue<QNSystemAlertButton>(title, action);
    }
    QNSystemAlertButton(std::string title, Action action) : title(std::move(title)), action(std::move(action)) {}

    const std::string& getTitle() const { return title; }
    void callback(QNSystemAlert* alert, QNSystemAlertButton* button) const {
        /* A button made with a null action is valid; pressing it just closes the alert. */
        if (action) action(alert, button);
    }

private:
    std::string title;
    Action action;
};

}
