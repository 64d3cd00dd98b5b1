#pragma once

#include <map>
#include <string>

class Package;

// The text tables, from a folder for each table with a file for each feature. A file has lines of `key = text`, "\n"
// standing for a line break and quotes keeping blanks at the ends. They are English until a heading such as `[Fr]`.
// Empty lines and those that begin with "#" say nothing.
class Texts {
public:
    // Adds a property list for each table and language, filled up from English. Throws std::runtime_error.
    Texts(const std::string& folder, Package& package);

    // From the table "UIGameText". Null when it lacks the key.
    const std::string* find(const std::string& key, const std::string& language) const;

private:
    using Entries = std::map<std::string, std::string>;
    using Languages = std::map<std::string, Entries>;

    static void read(const std::string& path, Languages& table, Package& package);

    std::map<std::string, Languages> tables;
};
