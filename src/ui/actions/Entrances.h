#pragma once

#include <span>

class Node;

// Ways for the parts of a screen to come in, one after another. Each hides the node at once and starts after the wait.

void fadeInAfter(Node* node, float wait, float time);
// From nothing to a scale beyond its own, and back.
void popInAfter(Node* node, float wait, float peak, float growTime, float settleTime);
// The headings of a page of help: from half their size to a little too much, and back.
void swellInAfter(Node* node, float wait);
// The captions of its pictures drop into the places where they stand, a third of a second apart.
void dropInOneByOne(std::span<Node* const> nodes);

// The way back, from full opacity.
void fadeOutAfter(Node* node, float wait, float time);
