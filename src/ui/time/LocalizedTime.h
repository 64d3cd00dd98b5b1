#pragma once

#include "framework/presentation/QNLabelSpriteFrame.h"

#include <array>
#include <string>

// Shows a duration in hand-drawn pictures, such as "3 d 12 h": digits, and for each unit a picture in the player's
// language. An empty text leaves its part out.
//
// The pictures lie in a folder: a character as "7.png", a unit as "D/D-En.png", with H, M and S for the smaller ones.
// Units are short or full names; after a full name's number some languages leave a space.
class LocalizedTime : public Node {
public:
    static LocalizedTime* create(const std::string& days, const std::string& hours, const std::string& minutes,
                                 const std::string& seconds, const std::string& folder, bool shortUnits) {
        return make<LocalizedTime>(days, hours, minutes, seconds, folder, shortUnits);
    }
    static LocalizedTime* createWithDays(const std::string& days, const std::string& folder, bool shortUnits) {
        return create(days, "", "", "", folder, shortUnits);
    }
    static LocalizedTime* createWithHours(const std::string& hours, const std::string& folder, bool shortUnits) {
        return create("", hours, "", "", folder, shortUnits);
    }
    static LocalizedTime* createWithMinutes(const std::string& minutes, const std::string& folder, bool shortUnits) {
        return create("", "", minutes, "", folder, shortUnits);
    }
    static LocalizedTime* createWithSeconds(const std::string& seconds, const std::string& folder, bool shortUnits) {
        return create("", "", "", seconds, folder, shortUnits);
    }
    static LocalizedTime* createWithDaysHours(const std::string& days, const std::string& hours,
                                              const std::string& folder, bool shortUnits) {
        return create(days, hours, "", "", folder, shortUnits);
    }
    static LocalizedTime* createWithHoursMinutes(const std::string& hours, const std::string& minutes,
                                                 const std::string& folder, bool shortUnits) {
        return create("", hours, minutes, "", folder, shortUnits);
    }
    static LocalizedTime* createWithMinutesSeconds(const std::string& minutes, const std::string& seconds,
                                                   const std::string& folder, bool shortUnits) {
        return create("", "", minutes, seconds, folder, shortUnits);
    }

    LocalizedTime();
    using Node::init;
    virtual bool init(const std::string& days, const std::string& hours, const std::string& minutes,
                      const std::string& seconds, const std::string& newFolder, bool newShortUnits);

    // The parts that are not named stay as they are.
    void updateTime(const std::string& days, const std::string& hours, const std::string& minutes,
                    const std::string& seconds);
    void updateWithDays(const std::string& days) { update({{Days, days}}); }
    void updateWithHours(const std::string& hours) { update({{Hours, hours}}); }
    void updateWithMinutes(const std::string& minutes) { update({{Minutes, minutes}}); }
    void updateWithSeconds(const std::string& seconds) { update({{Seconds, seconds}}); }
    void updateWithDaysHours(const std::string& days, const std::string& hours) {
        update({{Days, days}, {Hours, hours}});
    }
    void updateWithHoursMinutes(const std::string& hours, const std::string& minutes) {
        update({{Hours, hours}, {Minutes, minutes}});
    }
    void updateWithMinutesSeconds(const std::string& minutes, const std::string& seconds) {
        update({{Minutes, minutes}, {Seconds, seconds}});
    }

    // In design units: between characters and between a number and its unit, between the parts, and after the number of
    // a full name.
    void setDisCommon(float distance) { change(disCommon, distance); }
    void setDisBetweenUnits(float distance) { change(disBetweenUnits, distance); }
    void setDisWithFullName(float distance) { change(disWithFullName, distance); }
    void setNumLabelScale(float scale) { change(numLabelScale, scale); }
    void setUnitSpriteScale(float scale) { change(unitSpriteScale, scale); }

    // What the game's language asks for.
    static bool hasSpaceBetweenUnits();
    static bool hasSpaceWithFullName();

private:
    enum Unit { Days, Hours, Minutes, Seconds, UnitCount };
    struct Part {
        std::string text;
        // Made on first use, and then shown or hidden.
        quarn2d::QNLabelSpriteFrame* number = nullptr;
        Node* unit = nullptr;

        bool isShown() const { return !text.empty(); }
        void setVisible(bool visible) const;
    };

    using Node::update;
    void update(std::initializer_list<std::pair<Unit, const std::string&>> texts);
    void setText(Unit unit, const std::string& text);
    void change(float& value, float newValue);
    void sortItems();

    std::string folder;
    bool shortUnits = true;
    float disCommon;
    float disBetweenUnits;
    float disWithFullName;
    float numLabelScale = 1;
    float unitSpriteScale = 1;
    std::array<Part, UnitCount> parts;
};
