#pragma once

#include <functional>

// Runs what other threads hand over to the main one until the condition holds. False when it never does.
bool await(const std::function<bool()>& condition);
