#pragma once

#include <functional>
#include <map>
#include <string>

// A source of the configuration that code lays out. A constant of this class stands in the place of the file:
//
//     const Script kTiles("Merge/TilePages/Land1_1.json", layOutTiles);
class Script {
public:
    // Gives the JSON text.
    using Writer = std::function<std::string()>;

    Script(const std::string& name, Writer write) { all().emplace(name, std::move(write)); }

    static std::multimap<std::string, Writer>& all() {
        static std::multimap<std::string, Writer> scripts;
        return scripts;
    }
};
