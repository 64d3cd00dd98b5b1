#pragma once

#include "engine/scene/Node.h"
#include "engine/text/TextProtocol.h"

#include <string>

class SpriteFrame;

namespace quarn2d {

// A text drawn with pictures, such as amounts and countdowns in hand-drawn digits: the character 7 is the sprite frame
// "<frame path>7.png". The sheet has to be loaded already. A character without a frame leaves the gap of a space.
class QNLabelSpriteFrame : public Node, public TextProtocol {
public:
    static QNLabelSpriteFrame* create(const std::string& text, const std::string& framePath) {
        return make<QNLabelSpriteFrame>(text, framePath);
    }
    // The prefix stands between the path and the character.
    static QNLabelSpriteFrame* create(const std::string& text, const std::string& framePath,
                                      const std::string& frameNamePrefix) {
        return make<QNLabelSpriteFrame>(text, framePath, frameNamePrefix);
    }
    using Node::init;
    virtual bool init(const std::string& text, const std::string& framePath) { return init(text, framePath, ""); }
    virtual bool init(const std::string& text, const std::string& framePath, const std::string& frameNamePrefix);

    void setString(const std::string& text) override;
    const std::string& getString() const override { return text; }

    // More room after each character, and between the lines.
    virtual void setCharacterOffset(const Vec2& offset);
    // Whether spaces and missing characters take no room at all.
    virtual void setIgnoreSpaceCharacter(bool ignored);
    virtual bool getIgnoreSpaceCharacter() const { return ignoreSpaceCharacter; }
    // 0 makes a space as wide as the widest character before it on its line.
    virtual void setSpaceCharacterWidth(float width);
    virtual float getSpaceCharacterWidth() const { return spaceCharacterWidth; }

protected:
    virtual void updateContent();
    virtual void createContent();

private:
    // The line being laid out.
    struct Line {
        Vec2 pen;
        Size size;
        float widestCharacter = 0;
        bool isEmpty = true;
    };

    SpriteFrame* findFrame(char32_t character) const;
    void placeCharacter(SpriteFrame* frame, std::size_t index, Line& line);
    void placeSpace(Line& line) const;

    std::string text;
    std::u32string text32;
    std::string framePath;
    std::string frameNamePrefix;
    Vec2 characterOffset;
    bool ignoreSpaceCharacter = false;
    float spaceCharacterWidth = 0;
    // Holds a sprite for each character, and those that a longer text has left.
    RefPtr<Node> container;
};

}
