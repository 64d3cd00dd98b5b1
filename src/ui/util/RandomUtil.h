#pragma once

#include <vector>

class RandomUtil {
public:
    // The numbers from 0 to count − 1 in random order.
    static std::vector<int> getOutOfOrderIndexVector(int count);
};
