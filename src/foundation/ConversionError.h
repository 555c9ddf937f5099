#pragma once

#include <stdexcept>

/// A value that is present but cannot be read as asked: malformed, out of range or of another kind.
class ConversionError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};
