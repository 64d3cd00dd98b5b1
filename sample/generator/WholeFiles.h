#pragma once

#include <filesystem>
#include <map>
#include <string>

// Throws std::runtime_error.
std::string readFile(const std::filesystem::path& path);
// Nobody ever sees a part of the file. Throws std::runtime_error.
void writeFile(const std::filesystem::path& path, const std::string& content);
// Brings the folder up to date, so that it holds these files and no others, by their paths in it. A game that reads
// from it meanwhile misses none that stays. Throws std::runtime_error.
void updateFolder(const std::filesystem::path& folder, const std::map<std::string, std::string>& files);
