/*
 * Builds the text of a property list from strings and sorted entries, escaping the characters that
 * would break the markup.
 */
#include "sample/generator/ListText.h"

#include <cstdio>

static std::string escaped(const std::string& text) {
    std::string result;
    for (char letter : text) {
        // Going letter by letter keeps an inserted ampersand from being escaped again: a<b becomes
        // a&lt;b.
        result += letter == '&' ? "&amp;" : letter == '<' ? "&lt;" : letter == '>' ? "&gt;" : std::string(1, letter);
    }
    return result;
}

std::string listText(const std::string& text) { return "<string>" + escaped(text) + "</string>"; }

std::string listDictionary(const ListEntries& entries) {
    std::string text = "<dict>\n";
    // Only the key is escaped; the value is markup already.
    for (const auto& [key, value] : entries) text += "<key>" + escaped(key) + "</key>" + value + '\n';
    return text + "</dict>";
}

std::string listFile(const ListEntries& entries) {
    return "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist version=\"1.0\">" + listDictionary(entries) +
           "</plist>\n";
}

// Keeps six significant digits: 2 stays 2, and 1234567 becomes 1.23457e+06.
std::string textOf(float number) {
    char text[32];
    std::snprintf(text, sizeof text, "%g", number);
    return text;
}
