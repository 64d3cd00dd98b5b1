/*
 * Reads the authored configuration from plain files and assembles it in the form of the game's own
 * files. Single records are read by a name built from their ids, and gather joins whole sources
 * under the keys listed in ConfigSections.h.
 */
#include "data/config/ConfigSources.h"

#include "data/config/ConfigSections.h"
#include "framework/core/QNPlistHelper.h"
#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"

#include <span>

using namespace quarn2d;

namespace {

const std::string kFolder = "ConfigDev/";

QNJsonObject* parse(const std::string& name) { return QNJson::parseFile(kFolder + name + ".json"); }

// A source may be an array or a dictionary, hence the common base Ref. The forms are tried in turn
// until one fits. A source that none fits leaves its key out, which DataConfig takes as a missing
// section.
QNDictionary* gather(std::span<const ConfigSection> sections) {
    QNDictionary* gathered = QNDictionary::create();
    for (const auto& [key, source] : sections) {
        Ref* value = ConfigSources::readArray(source);
        if (!value) value = ConfigSources::readDictionary(source);
        // The props are kept in a property list.
        if (!value) value = QNPlistHelper::createArrayWithPlist(kFolder + source + ".plist");
        if (value) gathered->set(value, key);
    }
    return gathered;
}

}

QNDictionary* ConfigSources::readDictionary(const std::string& name) {
    const QNJsonObject* json = parse(name);
    return json ? json->dictionaryValue() : nullptr;
}

QNArray* ConfigSources::readArray(const std::string& name) {
    const QNJsonObject* json = parse(name);
    return json ? json->arrayValue() : nullptr;
}

QNDictionary* ConfigSources::building(int id) {
    return readDictionary("Story/Buildings/Building" + std::to_string(id));
}

// Both ids are in the name: room 3 of building 7 is "Story/Rooms/Room7_3".
QNDictionary* ConfigSources::room(int buildingID, int roomID) {
    return readDictionary("Story/Rooms/Room" + std::to_string(buildingID) + "_" + std::to_string(roomID));
}

QNDictionary* ConfigSources::mainSections() { return gather(kConfigSections); }

QNDictionary* ConfigSources::streakWins() { return gather(kStreakWinSections); }
