#pragma once

// What an envelope brings: the news of another version, or the thanks for having installed it.
enum class EnvelopType { Update = 1, Claim = 2 };
