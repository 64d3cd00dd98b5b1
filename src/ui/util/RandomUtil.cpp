/*
 * Shuffles the indices by swapping each place with a random one, so no number is lost or doubled.
 */
#include "ui/util/RandomUtil.h"

#include "framework/core/QNRandom.h"

#include <numeric>
#include <utility>

std::vector<int> RandomUtil::getOutOfOrderIndexVector(int count) {
    std::vector<int> order(static_cast<std::size_t>(count));
    std::iota(order.begin(), order.end(), 0);
    for (int& each : order) {
        const int other = quarn2d::QNRandom::randomInt(count - 1);
        std::swap(each, order[static_cast<std::size_t>(other)]);
    }
    return order;
}
