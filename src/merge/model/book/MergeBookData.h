#pragma once

#include "data/saves/SaveRoot.h"
#include "merge/model/book/MergeBookPage.h"

class MergeItem;
class MergeItemTypeCfg;

// The item book: which levels of which kinds the player has had on the map. Each discovery brings a few coins. Kinds
// with a single level are not in it.
class MergeBookData : public SaveRoot {
public:
    // The puzzle levels from which its button is shown, and from which it can be opened.
    static constexpr int kDisplayLevel = 2;
    static constexpr int kUnlockLevel = 4;

    bool checkDisplay() const;
    void checkOpen();
    bool isOpen() const { return open; }

    // Null for a category of which no kind is configured.
    MergeBookPage* getBookPage(MergeItemCategoryID category);

    // Any of its levels.
    bool isItemTypeUnlocked(const MergeItemTypeCfg* type) const;
    bool isItemCfgUnlocked(const MergeItemCfg* cfg) const;
    bool isItemCfgUnlocked(MergeItemID id, int level) const;
    // Each up to its highest level.
    bool isAllCharacterItemUnlocked() const;
    bool isNewItem(const MergeItem* item) const;
    void unlockItem(const MergeItem* item);

    bool hasRewardToClaim() const;
    // Whether its reward was waiting; the caller grants it.
    bool claimItem(const MergeBookItem* item);

    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    MergeBookGroup* rowOf(MergeItemID id);
    void writeRows(quarn2d::QNDictionary& file) const;
    void readRows(const quarn2d::QNDictionary* file);

    bool open = false;
    RefMap<MergeItemID, MergeBookGroup> rows;
    RefMap<MergeItemCategoryID, MergeBookPage> pages;
};
