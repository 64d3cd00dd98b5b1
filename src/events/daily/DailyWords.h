#pragma once

#include <string>

class Node;
class Reward;

// What the screens of the daily features have in common.

// The picture of a reward that flies home: the frame `path` + id + ".png", with the second frame over unlimited lives.
Node* flyingPicture(const Reward* reward, const std::string& path, const char* unlimited);
