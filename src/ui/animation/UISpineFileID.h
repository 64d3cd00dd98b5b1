#pragma once

// The skeletal animations of the game, each a set of files, numbered from 1 on in UISpineFile.cpp. Saved data and
// configurations hold the numbers. Each feature names those that it shows, as in BoardSkeletons.h.
enum class UISpineFileID : int {};
