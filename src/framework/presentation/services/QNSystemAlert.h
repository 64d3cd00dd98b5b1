#pragma once

#include "engine/base/RefVector.h"
#include "framework/presentation/services/QNSystemAlertButton.h"

#include <string>
#include <utility>

namespace quarn2d {

// A dialog of the system. Once shown it lives until one of its buttons is pressed:
//
//     auto alert = QNSystemAlert::create(title, message);
//     alert->addButton("OK", nullptr);
//     alert->show();
class QNSystemAlert : public Ref {
public:
    static QNSystemAlert* create(const std::string& title, const std::string& message) {
        return makeValue<QNSystemAlert>(title, message);
    }
    QNSystemAlert(std::string title, std::string message) : title(std::move(title)), message(std::move(message)) {}

    void addButton(const std::string& title, const QNSystemAlertButton::Action& action);
    void addButton(QNSystemAlertButton* button) { buttons.append(button); }
    void show();

    const std::string& getTitle() const { return title; }
    const std::string& getMessage() const { return message; }
    const RefVector<QNSystemAlertButton>& getButtons() const { return buttons; }
    // Null when there is no such button.
    QNSystemAlertButton* getButton(int index) const;

private:
    std::string title;
    std::string message;
    RefVector<QNSystemAlertButton> buttons;
};

}
