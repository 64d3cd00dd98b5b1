#pragma once

class Node;

inline constexpr const char* kConsentBubbleFile = "PiggyBank/PiggyBankAlert/Bubble.webp";
inline constexpr const char* kConsentButtonFile = "Alert/AlertBG/Button23.webp";

// Tells a player who has said no to ads why no video comes, and opens the form again. It is held by its arrow.
Node* createConsentBubble();
