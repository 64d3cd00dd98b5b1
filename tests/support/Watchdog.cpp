/*
 * Looks at the scene at intervals of game time and reports a holder that has stayed the same for
 * too long. The frame loop feeds the elapsed seconds in; each look asks what holds the player now
 * and compares the answer with the last one. The kinds of screen are asked in a fixed order, and
 * the first that is present decides alone.
 */
#include "tests/support/Watchdog.h"

#include "engine/controls/Menu.h"
#include "framework/presentation/dialogs/QNAlertBase.h"
#include "guide/GuideBase.h"
#include "guide/story/DialogLayer.h"
#include "home/scene/MainLayerBase.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/play/GameData.h"
#include "tests/support/OnScreen.h"
#include "ui/dialogs/Dialog.h"
#include "ui/home/MainTaskBase.h"

#include <algorithm>
#include <utility>

using quarn2d::QNAlertBase;

namespace {

// Walking the scene in every frame would slow all tests.
constexpr double kLookInterval = 0.5;

// Searches from the back, so the last of several matches wins; null when there is none.
template <class T> T* topMost(const std::vector<Node*>& nodes) {
    const auto found = std::find_if(nodes.rbegin(), nodes.rend(), [](Node* node) { return dynamic_cast<T*>(node); });
    return found == nodes.rend() ? nullptr : dynamic_cast<T*>(*found);
}

bool isLocked(const QNAlertBase* alert) {
    const auto* dialog = dynamic_cast<const Dialog*>(alert);
    return dialog && dialog->isLocked();
}

// A dialog without buttons waits for a tap anywhere.
bool hasOnlyDeadButtons(const QNAlertBase* dialog) {
    bool hasButtons = false;
    for (const MenuItem* button : onScreen::buttons()) {
        if (!onScreen::isWithin(button, dialog)) continue;
        // One working menu inside the dialog is enough for a way out.
        if (static_cast<const Menu*>(button->getParent())->isEnabled()) return false;
        hasButtons = true;
    }
    return hasButtons;
}

}

std::string Watchdog::whatHolds() {
    const std::vector<Node*> nodes = onScreen::nodes();
    // A guide or a story dialog settles the matter at once, whatever lies below it.
    if (topMost<GuideBase>(nodes) || topMost<DialogLayer>(nodes)) return "";
    if (const auto* dialog = topMost<QNAlertBase>(nodes)) {
        const bool holds =
            dialog->isShowing() || dialog->isDismissing() || isLocked(dialog) || hasOnlyDeadButtons(dialog);
        return holds ? "the dialog " + onScreen::nameOf(typeid(*dialog)) + ", whose buttons are off" : "";
    }
    if (const auto* home = topMost<MainLayerBase>(nodes)) {
        const MainTaskBase* task = home->getRunningTask();
        return task ? "the task " + onScreen::nameOf(typeid(*task)) : "";
    }

    // A single unlocked page means that the player can go on, so the search stops there.
    const TilePageLayer* locked = nullptr;
    for (Node* node : nodes) {
        const auto* page = dynamic_cast<TilePageLayer*>(node);
        if (page && !page->isLock()) return "";
        if (page) locked = page;
    }
    return locked ? "a locked page, with " + std::to_string(locked->getGameData()->getMoves()) + " moves left" : "";
}

std::string Watchdog::pass(double seconds) {
    sinceLook += seconds;
    if (sinceLook < kLookInterval) return "";
    const std::string now = whatHolds();
    // The look that first sees a holder counts as zero. With looks exactly 0.5 seconds apart, the
    // sixtieth look after it reaches 30. An empty answer adds up as well, but is then returned as
    // empty.
    heldFor = now == holder ? heldFor + sinceLook : 0;
    holder = now;
    sinceLook = 0;
    if (heldFor < kPatience) return "";
    // The holder is kept while its time starts again, so it is reported again only after another
    // full wait.
    heldFor = 0;
    return holder;
}
