#pragma once

#include "offers/tasks/OfferTask.h"

// Grants and shows, one after another, the purchases that were paid for but never delivered.
class MainTaskTransactions : public OfferTask {
public:
    MainTaskTransactions(HomeScreen* layer, Callback completed)
        : OfferTask(MainTaskType::Transactions, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen* layer);

    void run() override;

private:
    void pendingTransactionCompleted();

    // A purchase that cannot be granted leaves this number as it is, and ends the task.
    int pendingBefore = 0;
};
