// Purchases that complete while no dialog is there to take them.

#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPProductCfg.h"
#include "app/purchase/IAPTransaction.h"
#include "engine/scene/Director.h"
#include "framework/core/events/QNEvent.h"
#include "framework/presentation/dialogs/QNAlertBase.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/tasks/MainTaskController.h"
#include "store/PurchaseResult.h"
#include "ui/words/Timing.h"

#include <algorithm>

namespace {

// The dialog that has sold it acts sooner.
constexpr float kPurchaseDelay = 0.2f;

bool isAnyDialogLeaving(const Node* home) {
    return std::ranges::any_of(home->getChildren(), [](const Node* child) {
        const auto* dialog = dynamic_cast<const quarn2d::QNAlertBase*>(child);
        return dialog && dialog->isDismissing();
    });
}

void showResult(MainLayerBase* home, IAPTransaction* bought) {
    quarn2d::QNAlertBase* result = PurchaseResult::of(bought).alert;
    if (!result) return;
    result->showInNode(home);
    // A holiday's pack may bring an avatar, and end its offer.
    if (MainButtonLayer* bar = home->getButtonLayer(); bar && bought->getProductCfg()->isHolidayPack()) {
        bar->updateSettingsItem();
        bar->updateRightItems();
    }
}

}

void MainLayerBase::purchaseCompleted(quarn2d::QNEvent* event) {
    auto* transaction = dynamic_cast<IAPTransaction*>(event->getUserData());
    if (transaction) takePurchaseLater(transaction);
}

// A dialog that leaves may make way for another, or end the scene, and the goods would then never be seen.
void MainLayerBase::takePurchaseLater(IAPTransaction* transaction) {
    isHandlingPurchase = true;
    runAfter(this, kPurchaseDelay, [this, held = RefPtr(transaction), wasLeaving = isAnyDialogLeaving(this)] {
        const bool waits = held->isPending() && (wasLeaving || isAnyDialogLeaving(this));
        waits ? takePurchaseLater(held) : purchaseCompletedCallback(held);
    });
}

void MainLayerBase::purchaseCompletedCallback(IAPTransaction* transaction) {
    isHandlingPurchase = false;
    const IAPProductCfg* product = transaction->getProductCfg();
    if (!product || !transaction->isPending() || isDisplayingPopup() || !taskController->isCompletedAllTasks()) return;
    // The next home screen finds it pending.
    if (Director::sharedInstance()->getTransition()) return;

    IAPCallback::freezeCounters(transaction);
    IAPCallback::handlePendingTransaction(transaction);
    product->isMergeLand() ? completeLandTransaction(transaction) : showResult(this, transaction);
}
