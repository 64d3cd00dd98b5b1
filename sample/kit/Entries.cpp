/*
 * Reads a file line by line into sections, each line going to the heading last seen; a section
 * comes into being with its first entry, so a heading with nothing below it leaves none.
 */
#include "sample/kit/Entries.h"

#include <fstream>
#include <stdexcept>

namespace {

std::string trimmed(const std::string& text) {
    const std::size_t first = text.find_first_not_of(" \t\r");
    return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

// Quotes keep the blanks at the ends of a text.
std::string readText(std::string text) {
    // Taken off after the trimming, so blanks within the quotes stay. A single quote mark is kept
    // as text.
    if (text.size() > 1 && text.front() == '"' && text.back() == '"') text = text.substr(1, text.size() - 2);
    for (std::size_t place = 0; (place = text.find("\\n", place)) != std::string::npos;)
        text.replace(place, 2, 1, '\n');
    return text;
}

}

std::map<std::string, ValueMap> readEntries(const std::string& path) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error("cannot read " + path);
    std::map<std::string, ValueMap> sections;
    std::string heading;
    for (std::string line; std::getline(file, line);) {
        line = trimmed(line);
        if (line.empty() || line[0] == '#') continue;
        if (line[0] == '[' && line.back() == ']') {
            heading = line.substr(1, line.size() - 2);
            continue;
        }
        const std::size_t sign = line.find('=');
        if (sign == std::string::npos) throw std::runtime_error(path + " has a line without \"=\": " + line);
        // A key that comes again below the same heading replaces the earlier value. Further "="
        // signs belong to the value.
        sections[heading][trimmed(line.substr(0, sign))] = Value(readText(trimmed(line.substr(sign + 1))));
    }
    return sections;
}
