#pragma once

#include <map>
#include <string>

// The entries of a property list's dictionary, each value as `listText` or `listDictionary` gives it.
using ListEntries = std::map<std::string, std::string>;

std::string listText(const std::string& text);
std::string listDictionary(const ListEntries& entries);
// The whole file.
std::string listFile(const ListEntries& entries);

// With no more digits than it needs.
std::string textOf(float number);
