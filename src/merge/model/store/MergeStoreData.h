#pragma once

#include "data/saves/SaveRoot.h"
#include "engine/base/RefMap.h"
#include "merge/model/store/MergeStorePage.h"

// The merge store. Its pages are drawn when first asked for and last until the local midnight, which is told by the
// server's clock: without that nothing is refreshed.
class MergeStoreData : public SaveRoot {
public:
    // The puzzle levels from which its button is shown, and from which it can be opened.
    static constexpr int kDisplayLevel = 1;
    static constexpr int kUnlockLevel = 7;
    // In coins, for new pages before their time.
    static constexpr int kStoreRefreshPrice = 150;

    bool checkDisplay() const;
    void checkOpen();
    bool isOpen() const { return open; }

    MergeStorePage* getPage(MergeStorePage::PageType type);
    void checkAddFreeItem();
    // Counts the sale; the goods are granted by the purchase itself.
    void completeTransaction(const IAPTransaction* transaction);

    // Whether the time had come, and the pages are gone.
    bool checkAutoRefreshStore();
    void refreshStore();
    // −1 without the server's time.
    double getNextRefreshTime();
    // The seconds until then, below 0 once it has passed; 0 without the server's time.
    double getRefreshCoolTime();

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    void updateRefreshTime();

    bool open = false;
    RefMap<MergeStorePage::PageType, MergeStorePage> pages;
    double nextRefreshTime = 0;
};
