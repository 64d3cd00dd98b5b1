#pragma once

#include <filesystem>
#include <string>

// Throws std::runtime_error.
std::string readFile(const std::filesystem::path& path);
// Nobody ever sees a part of the file. Throws std::runtime_error.
void writeFile(const std::filesystem::path& path, const std::string& content);
