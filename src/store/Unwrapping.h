#pragma once

#include <string>

class LabelExt;
class Node;

// The texts around something that the player taps open: a piggy bank, a gift box.
namespace Unwrapping {

// Hidden at first. The container's scale does not move it.
LabelExt* putTitle(Node* container);
// Pops in after the wait.
void reveal(Node* node, float wait);

// The line at the foot of the dialog. It pulses until the tap, and comes back with other words.
LabelExt* putHint(Node* dialog);
void loopTapToOpen(LabelExt* hint);
void hideHint(LabelExt* hint);
void showHint(LabelExt* hint, const std::string& key);

}
