#pragma once

#include "engine/base/RefVector.h"
#include "framework/presentation/scrolling/QNScrollPageLayer.h"
#include "rooms/chooser/RoomCardBase.h"

class BuildingData;

// The rooms of one building, a card to a page. Only the cards near the view hold their pictures.
class RoomPageLayer : public quarn2d::QNScrollPageLayer {
public:
    static RoomPageLayer* create(BuildingData* building, const RoomCardBase::Callback& pressed) {
        return make<RoomPageLayer>(building, pressed);
    }
    RoomPageLayer();
    ~RoomPageLayer() override;
    using QNScrollPageLayer::init;
    bool init(BuildingData* building, const RoomCardBase::Callback& pressed);

    BuildingData* getBuildingData() const { return buildingData; }
    const RefVector<RoomCardBase>& getCards() const { return cards; }
    // Null for a page that is not there.
    RoomCardBase* getCard(int page) const;
    RoomCardBase* getCurrentCard() const { return getCard(getCurrentPage()); }
    // These answer -1 when there is no such card.
    int getPageOfCard(const RoomCardBase* card) const;
    int getPageOfRoom(int roomID) const;
    int getPageOfTreasureRoom() const;

    // Shows the current card and its neighbours at once.
    void displayInitCards();
    void unloadAllCards();

    void onEnter() override;
    void startCheckingScroll() override;
    void willMoveToPage(int page) override { checkDisplayPages(page); }
    void containerDidScroll() override;

private:
    bool isSnow() const;
    void addCard(RoomCardBase* card);
    void scrollToFirstPage();
    void checkDisplayPages(int page);
    int findPage(const std::function<bool(const RoomCardBase*)>& matches) const;

    RefPtr<BuildingData> buildingData;
    RefVector<RoomCardBase> cards;
};
