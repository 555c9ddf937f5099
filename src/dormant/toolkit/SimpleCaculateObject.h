#pragma once

#include <array>
#include <string>
#include <vector>

/// A calculator for arithmetic given as text: + - * / ^ and parentheses. Every operator binds from the
/// left, and a leading minus belongs to its number, so 2^3^2 is 64 and -2^2 is 4.
namespace SimpleCaculateObject {

using Tokens = std::vector<std::string>;

inline constexpr std::array SupportChars{"+", "-", "*", "/", "²", "√", "(", ")"};

/// Throws a `ConversionError` for a text that is no expression.
double Compute(const std::string& expression);

bool checkRules(const std::string& expression);
Tokens toStrings(const std::string& expression);
/// The tokens in postfix order.
Tokens toRPN(const Tokens& tokens);

} // namespace SimpleCaculateObject
