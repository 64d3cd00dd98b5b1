/*
 * Gathers the text files below a folder into tables by the name of the directory they lie in, and
 * puts the finished lists into the package. The constructor reads every file before it writes a
 * list, because a table's English may be spread over several of them and the other languages are
 * filled up from it. The filled tables stay in memory for find.
 */
#include "sample/generator/Texts.h"

#include "sample/generator/ListText.h"
#include "sample/generator/Package.h"
#include "sample/generator/WholeFiles.h"

#include <set>
#include <sstream>
#include <stdexcept>

namespace {

namespace fs = std::filesystem;

constexpr const char* kEnglish = "En";

std::string trimmed(const std::string& text) {
    const std::size_t first = text.find_first_not_of(" \t\r");
    return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

// A lone quote is too short to be a pair and stays.
std::string readText(std::string text) {
    if (text.size() > 1 && text.front() == '"' && text.back() == '"') text = text.substr(1, text.size() - 2);
    for (std::size_t place = 0; (place = text.find("\\n", place)) != std::string::npos;)
        text.replace(place, 2, 1, '\n');
    return text;
}

}

Texts::Texts(const std::string& folder, Package& package) {
    // In the same order on every machine.
    const std::set<fs::path> paths(fs::recursive_directory_iterator(folder), {});
    for (const fs::path& path : paths) {
        if (path.extension() == ".txt") read(path, tables[path.parent_path().filename()], package);
    }
    for (auto& [name, table] : tables) {
        // Makes an empty English if no file had any, so the loop below and find can count on it.
        const Entries& english = table[kEnglish];
        const std::string stem = "Text/" + name + '/' + name;
        for (auto& [language, entries] : table) {
            // Keys that are there already keep their text, so a translation wins over the English
            // one.
            entries.insert(english.begin(), english.end());
            ListEntries list;
            for (const auto& [key, text] : entries) {
                if (!english.contains(key))
                    package.warn("the text " + key + " is there in " + language + ", but not in English");
                list[key] = listText(text);
            }
            package.add(stem + '-' + language + ".plist", listFile(list));
            // English goes out twice, for "UIGameText" as UIGameText-En.plist and as
            // UIGameText.plist.
            if (language == kEnglish) package.add(stem + ".plist", listFile(list));
        }
    }
}

void Texts::read(const std::string& path, Languages& table, Package& package) {
    std::istringstream file(readFile(path));
    // Every file starts in English again, whatever heading the one before ended with.
    std::string language = kEnglish;
    for (std::string line; std::getline(file, line);) {
        line = trimmed(line);
        if (line.empty() || line[0] == '#') continue;
        if (line[0] == '[' && line.back() == ']') {
            language = line.substr(1, line.size() - 2);
            continue;
        }
        // Only the first sign splits the line: `a = b = c` gives the key "a" and the text "b = c".
        const std::size_t sign = line.find('=');
        if (sign == std::string::npos) throw std::runtime_error(path + " has a line without \"=\": " + line);
        const std::string key = trimmed(line.substr(0, sign));
        // The first text of a key stays, and a later one only brings the warning.
        if (!table[language].emplace(key, readText(trimmed(line.substr(sign + 1)))).second)
            package.warn("the text " + key + " is there a second time in " + fs::path(path).filename().string());
    }
}

const std::string* Texts::find(const std::string& key, const std::string& language) const {
    const Languages& table = tables.at("UIGameText");
    const Entries& entries = table.at(table.contains(language) ? language : kEnglish);
    const auto entry = entries.find(key);
    return entry == entries.end() ? nullptr : &entry->second;
}
