#pragma once

#include "engine/io/Value.h"

/// JSON text to values and back.
namespace Json {

/// Text nested deeper than this is refused, so that hostile input cannot exhaust the stack.
inline constexpr int MaxDepth = 256;

/// The null value when the text is malformed; `error` then says why, with line and column.
Value parse(std::string_view text, std::string* error = nullptr);

/// Compact text. Fractions keep a point or an exponent, so they read back as fractions.
std::string write(const Value& value);

} // namespace Json
