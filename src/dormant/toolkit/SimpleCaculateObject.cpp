/*
 * Evaluates arithmetic text in four stages. Compute has checkRules screen the text, toStrings cut
 * it into tokens and toRPN put them in postfix order, then works through them with a stack of
 * values. toStrings and toRPN do no screening of their own and count on checkRules having passed
 * the text. Failures found on the way surface as a ConversionError from reject.
 */
#include "dormant/toolkit/SimpleCaculateObject.h"

#include "engine/core/Log.h"
#include "foundation/ObjectConvert.h"
#include "foundation/StringConvert.h"

#include <algorithm>
#include <cmath>
#include <fmt/core.h>
#include <regex>

namespace SimpleCaculateObject {
namespace {
constexpr int NoOperator = -1;

// Precedence, higher binding tighter. Anything that is no operator, "(" included, gets -1 and so
// ranks below them all, which toRPN relies on.
int getOrder(const std::string& token) {
    if (token == "^")
        return 5;
    if (token == "*" || token == "/")
        return 3;
    return token == "+" || token == "-" ? 1 : NoOperator;
}

[[noreturn]] void reject() {
    throw ConversionError("字符串为空或不合法");
}

// An empty stack here means a missing operand or a closing parenthesis without its opening one, so
// it rejects the expression.
template <class T>
T takeTop(std::vector<T>& stack) {
    if (stack.empty())
        reject();
    T top = std::move(stack.back());
    stack.pop_back();
    return top;
}

double calculate(char operation, double a, double b) {
    switch (operation) {
    case '+':
        return a + b;
    case '-':
        return a - b;
    case '*':
        return a * b;
    case '/':
        return a / b;
    default:
        return std::pow(a, b);
    }
}
} // namespace

bool checkRules(const std::string& expression) {
    static const std::regex mistake(R"([^\d\*\^\(\)+-/.])"    // a foreign character
                                    R"(|^[^\d\(-]|[^\d\)]$)"  // a wrong start or end
                                    R"(|[\*\^+-/]{2})"        // two operators in a row
                                    R"(|\D[.]|[.]\D)"         // a point that is not between digits
                                    R"(|\)[\d\(]|[^\d\)]\))"  // a misplaced closing parenthesis
                                    R"(|\([^\d\(-]|[\d]\()"); // a misplaced opening one
    const std::string text = StringConvert::replace(expression, " ", "");
    if (StringConvert::trim(text).empty() || std::regex_search(text, mistake))
        return false;
    // Only the totals are compared. A wrong order such as 1)+(2 passes here and is rejected in
    // toRPN, which finds its stack empty at the ")".
    if (std::ranges::count(text, '(') != std::ranges::count(text, ')')) {
        Log::info("左右括号不匹配");
        return false;
    }
    return true;
}

Tokens toStrings(const std::string& expression) {
    using StringConvert::replace;
    // A minus that is a sign hides as "?" while the operators are set apart.
    std::string text = replace(expression, " ", "");
    if (text.starts_with('-'))
        text[0] = '?';
    // A sign before a parenthesis has no number to join, so it becomes a factor: -(2+3) ends as
    // the tokens -1 * ( 2 + 3 ).
    text = replace(replace(text, "(-", "(?"), "?(", "?1*(");
    for (const std::string operation : {"+", "-", "*", "/", "^"})
        text = replace(text, operation, fmt::format(",{},", operation));
    text = replace(replace(text, "(", "(,"), ")", ",)");
    return StringConvert::split(replace(text, "?", "-"), ',');
}

Tokens toRPN(const Tokens& tokens) {
    Tokens output;
    Tokens waiting;
    for (const std::string& token : tokens) {
        if (token == "(") {
            waiting.push_back(token);
        } else if (token == ")") {
            // Moves operators out until the matching "(", which is dropped itself.
            for (std::string top = takeTop(waiting); top != "("; top = takeTop(waiting))
                output.push_back(top);
        } else if (getOrder(token) != NoOperator) {
            // Popping on equal order makes operators bind from the left: 2^3^2 becomes 2 3 ^ 2 ^.
            // A waiting "(" stops the loop because its order is lowest.
            while (!waiting.empty() && getOrder(waiting.back()) >= getOrder(token))
                output.push_back(takeTop(waiting));
            waiting.push_back(token);
        } else {
            output.push_back(token);
        }
    }
    output.insert(output.end(), waiting.rbegin(), waiting.rend());
    return output;
}

double Compute(const std::string& expression) {
    if (!checkRules(expression))
        reject();
    std::vector<double> values;
    for (const std::string& token : toRPN(toStrings(expression))) {
        if (getOrder(token) == NoOperator) {
            values.push_back(ObjectConvert::toDouble(token));
            continue;
        }
        // The right operand was pushed last and comes off first: for 8-3, b is 3 and a is 8.
        const double b = takeTop(values);
        const double a = takeTop(values);
        values.push_back(calculate(token[0], a, b));
    }
    return takeTop(values);
}

} // namespace SimpleCaculateObject
