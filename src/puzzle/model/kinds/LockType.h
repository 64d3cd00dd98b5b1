#pragma once

// What holds an element in its place. The two chains differ in their looks only.
enum class LockType : int { None, ChainLeft, ChainRight, Ice };

constexpr bool isChain(LockType type) { return type == LockType::ChainLeft || type == LockType::ChainRight; }
constexpr bool isKnownLock(LockType type) { return isChain(type) || type == LockType::Ice; }
