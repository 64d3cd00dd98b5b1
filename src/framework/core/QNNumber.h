#pragma once

#include "engine/base/Ref.h"

#include <concepts>
#include <cstdint>
#include <string>
#include <type_traits>
#include <variant>

class Value;

namespace quarn2d {

enum class QNNumberType : std::int32_t { Int, UInt, Bool, Float, Double, Int64, UInt64 };

template <class T>
concept PlainNumber = std::is_arithmetic_v<T> && !std::same_as<T, long double>;

// One number of one of seven kinds, which reads as any other kind. A reading that loses range says so in the log and
// goes on: integers keep their low bits, floating numbers stop at the limits of the integer.
class QNNumber : public Ref {
public:
    class Operand;

    // Takes what the constructors take.
    template <class... Args> static QNNumber* create(Args&&... args) {
        return makeValue<QNNumber>(std::forward<Args>(args)...);
    }

    QNNumber() = default;
    template <PlainNumber T> explicit QNNumber(T number) : value(hold(number)) {}
    // "true" and "false" in any case give a boolean, text with a '.', 'e' or 'E' a double, any other text an integer.
    explicit QNNumber(const std::string& text);
    explicit QNNumber(const char* text) : QNNumber(std::string(text)) {}
    explicit QNNumber(const Value* number);
    // Null gives 0.
    explicit QNNumber(const QNNumber* other);
    QNNumber(const QNNumber& other) = default;

    template <PlainNumber T> void setValue(T number) { value = hold(number); }
    template <PlainNumber T> QNNumber& operator=(T number) {
        setValue(number);
        return *this;
    }
    QNNumber& operator=(const QNNumber& other) = default;
    QNNumber& operator=(const QNNumber* other) { return *this = QNNumber(other); }

    QNNumberType valueType() const { return static_cast<QNNumberType>(value.index()); }
    bool boolValue() const { return as<bool>(); }
    int intValue() const { return as<int>(); }
    unsigned uintValue() const { return as<unsigned>(); }
    float floatValue() const { return as<float>(); }
    double doubleValue() const { return as<double>(); }
    std::int64_t int64Value() const { return as<std::int64_t>(); }
    std::uint64_t uint64Value() const { return as<std::uint64_t>(); }
    // The reading for a type that is known by its name only: one of the seven above.
    template <class T> T as() const;

    // Equal within the rounding of numbers around 1.
    static bool isFloatEqual(float a, float b);
    static bool isDoubleEqual(double a, double b);

    // Integers are compared exactly. Where a floating number takes part, equality allows for rounding and order does
    // not, so a number may equal another, be `<=` it and yet not be `>=` it. A boolean equals only booleans, and null
    // equals nothing.
    bool isEqual(const Operand& other) const;
    bool operator==(const Operand& other) const { return isEqual(other); }
    bool operator==(const QNNumber& other) const;
    bool operator<(const Operand& other) const;
    bool operator<=(const Operand& other) const { return *this < other || isEqual(other); }
    bool operator>(const Operand& other) const { return !(*this <= other); }
    bool operator>=(const Operand& other) const { return !(*this < other); }

    // The result takes the kind that holds both numbers best; integers wrap. Null, booleans and a division by zero
    // change nothing.
    QNNumber& add(const Operand& other);
    QNNumber& sub(const Operand& other);
    QNNumber& multiply(const Operand& other);
    QNNumber& divide(const Operand& other);
    void negate();

    QNNumber& operator+=(const Operand& other) { return add(other); }
    QNNumber& operator-=(const Operand& other) { return sub(other); }
    QNNumber& operator*=(const Operand& other) { return multiply(other); }
    QNNumber& operator/=(const Operand& other) { return divide(other); }
    QNNumber operator+(const Operand& other) const { return QNNumber(*this) += other; }
    QNNumber operator-(const Operand& other) const { return QNNumber(*this) -= other; }
    QNNumber operator*(const Operand& other) const { return QNNumber(*this) *= other; }
    QNNumber operator/(const Operand& other) const { return QNNumber(*this) /= other; }
    QNNumber operator-() const;

private:
    // In the order of QNNumberType.
    using Held = std::variant<int, unsigned, bool, float, double, std::int64_t, std::uint64_t>;

    template <PlainNumber T> static Held hold(T number) {
        constexpr bool isWide = std::integral<T> && sizeof(T) == sizeof(std::int64_t);
        if constexpr (isWide && std::signed_integral<T>) return static_cast<std::int64_t>(number);
        if constexpr (isWide && std::unsigned_integral<T>) return static_cast<std::uint64_t>(number);
        if constexpr (!isWide) return number;
    }

    Held value;
};

// What a number is compared and reckoned with: a plain number, another QNNumber, or a pointer to one, which may be
// null.
class QNNumber::Operand {
public:
    template <PlainNumber T> Operand(T number) : value(hold(number)) {}
    Operand(const QNNumber& number) : value(number.value), source(&number) {}
    Operand(const QNNumber* number) : value(QNNumber(number).value), source(number), isNull(!number) {}

private:
    friend class QNNumber;

    Held value;
    const QNNumber* source = nullptr;
    bool isNull = false;
};

}
