#include "framework/core/QNNumber.h"

#include "engine/app/Log.h"
#include "engine/base/Truncate.h"
#include "engine/base/Value.h"
#include "framework/core/QNString.h"

#include <cmath>
#include <limits>
#include <optional>
#include <utility>

namespace quarn2d {

namespace {

using Type = QNNumberType;

// A conversion that writes a warning for numbers outside a range, whose ends are quiet.
struct QuietRange {
    Type from;
    Type to;
    long double lowest;
    long double highest;
    const char* warning;
};

constexpr long double kInfinity = std::numeric_limits<long double>::infinity();
constexpr long double kIntMax = std::numeric_limits<int>::max();
constexpr long double kUIntMax = std::numeric_limits<unsigned>::max();
constexpr long double kInt64Max = static_cast<long double>(std::numeric_limits<std::int64_t>::max());
constexpr long double kFloatMax = std::numeric_limits<float>::max();
// Beyond it a float may not hold an integer to the last digit.
constexpr long double kExactInFloat = (1 << 23) - 1;

constexpr QuietRange kQuietRanges[] = {
    {Type::Int, Type::UInt, 0, kIntMax, "Warning: QNNumber cast int to uint overflow!"},
    {Type::Int, Type::UInt64, 0, kIntMax, "Warning: QNNumber cast int to uint64 overflow!"},
    {Type::UInt, Type::Int, 0, kIntMax, "Warning: QNNumber cast unsigned to int overflow!"},
    {Type::UInt, Type::Float, 1, 0, "Warning: QNNumber cast unsigned to float overflow!"},
    {Type::Float, Type::UInt, 0, kInfinity, "Warning: QNNumber cast float to uint overflow!"},
    {Type::Float, Type::UInt64, 0, kInfinity, "Warning: QNNumber cast float to uint64 overflow!"},
    {Type::Double, Type::Int, -kIntMax, kIntMax, "Warning: QNNumber cast double to int overflow!"},
    {Type::Double, Type::UInt, 0, kInfinity, "Warning: QNNumber cast double to uint overflow!"},
    {Type::Double, Type::Float, -kFloatMax, kFloatMax, "Warning: QNNumber cast double to float overflow!"},
    {Type::Double, Type::UInt64, 0, kInfinity, "Warning: QNNumber cast double to uint64 overflow!"},
    {Type::Int64, Type::Int, -kIntMax, kIntMax, "Warning: QNNumber cast int64 to int overflow!"},
    {Type::Int64, Type::UInt, 0, kUIntMax, "Warning: QNNumber cast int64 to uint overflow!"},
    {Type::Int64, Type::Float, -kExactInFloat, kExactInFloat, "Warning: QNNumber cast int64 to float overflow!"},
    {Type::Int64, Type::UInt64, 0, kInt64Max, "Warning: QNNumber cast int64 to uint64 overflow!"},
    {Type::UInt64, Type::Int, 0, kIntMax, "Warning: QNNumber cast uint64 to int overflow!"},
    {Type::UInt64, Type::UInt, 0, kUIntMax, "Warning: QNNumber cast uint64 to uint overflow!"},
    {Type::UInt64, Type::Float, 1, 0, "Warning: QNNumber cast uint64 to float overflow!"},
    {Type::UInt64, Type::Int64, 0, kInt64Max, "Warning: QNNumber cast uint64 to int64 overflow!"},
};

template <class T> constexpr bool isBool = std::same_as<T, bool>;
template <class T> constexpr bool isWide = std::integral<T> && sizeof(T) == 8;
template <class T> constexpr T kTolerance = std::numeric_limits<T>::epsilon();

template <class T> consteval Type typeOf() {
    if (isBool<T>) return Type::Bool;
    if (std::same_as<T, float>) return Type::Float;
    if (std::same_as<T, double>) return Type::Double;
    if (isWide<T>) return std::signed_integral<T> ? Type::Int64 : Type::UInt64;
    return std::signed_integral<T> ? Type::Int : Type::UInt;
}

consteval std::optional<QuietRange> quietRange(Type from, Type to) {
    for (const QuietRange& range : kQuietRanges) {
        if (range.from == from && range.to == to) return range;
    }
    return std::nullopt;
}

// The end of a range as a number of this type. Where a long double is no wider than a double, the largest integers are
// rounded up, beyond what their type holds.
template <class T> consteval T endAs(long double end) {
    using Limits = std::numeric_limits<T>;
    return std::integral<T> && end >= static_cast<long double>(Limits::max()) ? Limits::max() : static_cast<T>(end);
}

template <class To, class From> void warnOfLoss(From number) {
    constexpr std::optional<QuietRange> range = quietRange(typeOf<From>(), typeOf<To>());
    if constexpr (range) {
        constexpr From lowest = endAs<From>(range->lowest);
        constexpr From highest = endAs<From>(range->highest);
        if (number < lowest || number > highest) logLine("%s", range->warning);
    }
}

template <class To, class From> To convert(From number) {
    warnOfLoss<To>(number);
    if constexpr (std::integral<From> || std::floating_point<To>) {
        return static_cast<To>(number);
    } else if constexpr (isBool<To>) {
        return std::abs(number) > kTolerance<From>;
    } else {
        return truncated<To>(number);
    }
}

// The floating type in which two numbers are compared, when one of them is floating.
template <class T> constexpr bool isFloatSized = std::same_as<T, int> || std::same_as<T, float>;
template <class A, class B> using Common =
    std::conditional_t<isWide<A> || isWide<B>, long double,
                       std::conditional_t<isFloatSized<A> && isFloatSized<B>, float, double>>;

template <class T> bool areClose(T a, T b) { return std::abs(a - b) <= kTolerance<T>; }

template <class A, class B> constexpr bool areIntegers = (std::integral<A> && std::integral<B>);

template <class A, class B> bool areEqual(A a, B b) {
    if constexpr (isBool<A> || isBool<B>) {
        return std::same_as<A, B> && a == b;
    } else if constexpr (areIntegers<A, B>) {
        return std::cmp_equal(a, b);
    } else if constexpr (std::integral<B>) {
        return areEqual(b, a);
    } else {
        bool isBelowAll = std::unsigned_integral<A> && b < 0;
        return !isBelowAll && areClose<Common<A, B>>(a, b);
    }
}

template <class A, class B> bool isLess(A a, B b) {
    if constexpr (isBool<A> || isBool<B>) {
        return false;
    } else if constexpr (areIntegers<A, B>) {
        return std::cmp_less(a, b);
    } else {
        return static_cast<Common<A, B>>(a) < static_cast<Common<A, B>>(b);
    }
}

// The type in which two numbers are put together: integers of different signs meet in 64 bits, and so do integers of
// 64 bits with floats.
template <class A, class B> using Result = std::conditional_t<
    areIntegers<A, B>,
    std::conditional_t<std::signed_integral<A> == std::signed_integral<B>, std::common_type_t<A, B>, std::int64_t>,
    std::conditional_t<isWide<A> || isWide<B>, double, std::common_type_t<A, B>>>;

// A difference of unsigned numbers may be negative.
template <class A, class B> using DifferenceResult =
    std::conditional_t<areIntegers<A, B> && !(std::same_as<A, int> && std::same_as<B, int>), std::int64_t,
                       Result<A, B>>;

// Carries the operation out so that integers wrap.
template <class Operation> struct Wrapping {
    template <class T> T operator()(T a, T b) const {
        if constexpr (std::floating_point<T>) {
            return Operation()(a, b);
        } else {
            using Bits = std::make_unsigned_t<T>;
            return static_cast<T>(Operation()(static_cast<Bits>(a), static_cast<Bits>(b)));
        }
    }
};

struct Quotient {
    template <class T> T operator()(T a, T b) const {
        // The most negative number has no positive counterpart.
        if constexpr (std::signed_integral<T>) {
            if (b == -1) return Wrapping<std::minus<>>()(T(), a);
        }
        return a / b;
    }
};

// Booleans take no part: the left number stays as it is.
template <template <class, class> class ResultOf, class Held, class Operation>
Held reckon(const Held& left, const Held& right, Operation operation) {
    auto combine = [&operation]<class A, class B>(A a, B b) -> Held {
        if constexpr (isBool<A> || isBool<B>) {
            return a;
        } else {
            using Number = ResultOf<A, B>;
            return operation(static_cast<Number>(a), static_cast<Number>(b));
        }
    };
    return std::visit(combine, left, right);
}

}

QNNumber::QNNumber(const std::string& text) {
    constexpr std::int64_t kIntEnd = std::int64_t(1) << 31;
    std::string lowered = QNString::lowercaseString(text);
    if (lowered == "true" || lowered == "false") {
        value = lowered == "true";
    } else if (text.find_first_of(".eE") != std::string::npos) {
        value = QNString::doubleValue(text);
    } else if (std::int64_t number = QNString::int64Value(text); number > -kIntEnd && number < kIntEnd) {
        value = static_cast<int>(number);
    } else {
        value = number;
    }
}

QNNumber::QNNumber(const Value* number) {
    if (!number) return;
    switch (number->getKind()) {
    case Value::Kind::UInt:
        value = number->asUInt();
        break;
    case Value::Kind::Float:
        value = number->asFloat();
        break;
    case Value::Kind::Double:
        value = number->asDouble();
        break;
    case Value::Kind::Bool:
        value = number->asBool();
        break;
    case Value::Kind::Text:
        *this = QNNumber(number->asText());
        break;
    default:
        value = number->asInt();
    }
}

QNNumber::QNNumber(const QNNumber* other) {
    if (other) value = other->value;
}

template <class T> T QNNumber::as() const {
    return std::visit([](auto number) { return convert<T>(number); }, value);
}

template bool QNNumber::as() const;
template int QNNumber::as() const;
template unsigned QNNumber::as() const;
template float QNNumber::as() const;
template double QNNumber::as() const;
template std::int64_t QNNumber::as() const;
template std::uint64_t QNNumber::as() const;

bool QNNumber::isFloatEqual(float a, float b) { return areClose(a, b); }
bool QNNumber::isDoubleEqual(double a, double b) { return areClose(a, b); }

bool QNNumber::isEqual(const Operand& other) const {
    if (other.source == this) return true;
    return !other.isNull && std::visit([](auto a, auto b) { return areEqual(a, b); }, value, other.value);
}

bool QNNumber::operator==(const QNNumber& other) const { return isEqual(other); }

bool QNNumber::operator<(const Operand& other) const {
    return !other.isNull && std::visit([](auto a, auto b) { return isLess(a, b); }, value, other.value);
}

QNNumber& QNNumber::add(const Operand& other) {
    const bool* truth = std::get_if<bool>(&value);
    const bool* otherTruth = std::get_if<bool>(&other.value);
    if (truth && otherTruth) {
        value = *truth || *otherTruth;
    } else if (!other.isNull) {
        value = reckon<Result>(value, other.value, Wrapping<std::plus<>>());
    }
    return *this;
}

QNNumber& QNNumber::sub(const Operand& other) {
    if (!other.isNull) value = reckon<DifferenceResult>(value, other.value, Wrapping<std::minus<>>());
    return *this;
}

QNNumber& QNNumber::multiply(const Operand& other) {
    if (!other.isNull) value = reckon<Result>(value, other.value, Wrapping<std::multiplies<>>());
    return *this;
}

QNNumber& QNNumber::divide(const Operand& other) {
    if (other.isNull) return *this;
    if (std::visit([]<class T>(T divisor) { return !isBool<T> && divisor == 0; }, other.value)) {
        logLine("Warning: QNNumber divide 0 is illegal!");
    } else {
        value = reckon<Result>(value, other.value, Quotient());
    }
    return *this;
}

void QNNumber::negate() { multiply(-1); }

QNNumber QNNumber::operator-() const { return *this * -1; }

}
