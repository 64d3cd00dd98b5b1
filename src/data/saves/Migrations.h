#pragma once

#include <string>

class AppData;
class UserData;

// Brings what an older version of the game has saved up to date.
void migrateSaves(const std::string& oldVersion, UserData& user, AppData& app);
