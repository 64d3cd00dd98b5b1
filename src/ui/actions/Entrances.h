#pragma once

class Node;

// Ways for the parts of a screen to come in, one after another. Each hides the node at once and starts after the wait.

void fadeInAfter(Node* node, float wait, float time);
// From nothing to a scale beyond its own, and back.
void popInAfter(Node* node, float wait, float peak, float growTime, float settleTime);

// The way back, from full opacity.
void fadeOutAfter(Node* node, float wait, float time);
