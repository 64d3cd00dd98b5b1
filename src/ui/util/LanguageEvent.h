#pragma once

// Posted by the language dialog after every choice. Whatever stays on the screen reads its texts anew.
inline constexpr const char* kEventLanguageChanged = "kEventLanguageChanged";
