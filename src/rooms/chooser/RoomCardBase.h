#pragma once

#include "engine/scene/Node.h"

#include <functional>

class Image;
class Menu;
class Sprite;
class Texture;

// One page of the room chooser: a frame around a large picture, which the card holds only while it is near the view.
class RoomCardBase : public Node {
public:
    using Callback = std::function<void(RoomCardBase*)>;
    static constexpr const char* kBackground = "Alert/RoomSelect/RoomBG.webp";

    using Node::init;
    virtual bool init(const Callback& pressed);

    // Shows the picture at once, unless it is on its way already.
    virtual void display();
    // Decodes it beside the game, for cards that scroll into view.
    virtual void displayAsync();
    virtual void unload();
    bool isDisplayed() const { return cardPicture; }

    void playAction();

protected:
    virtual std::string getCardSpriteFile() const = 0;
    virtual void didDisplay() {}

    void addTitle(const std::string& title);
    // Lets a tap anywhere on the card count.
    void addWholeCardItem();

    Menu* menu = nullptr;
    Sprite* cardPicture = nullptr;

private:
    void didLoadImage(Image* image);
    void showPicture(Texture* texture);

    Callback callback;
    // Empty unless a picture is being decoded.
    std::string awaitedFile;
};
