#pragma once

#include "engine/core/OrderedMap.h"

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

/// A template that cannot be read or does not fit its components. The message names the file and the line.
class TemplateError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// One element of a template file, with the place it came from.
struct Element {
    std::string tag;
    OrderedMap<std::string, std::string> attributes;
    std::vector<Element> children;
    std::string file;
    int line = 0;

    /// The root element of an XML text.
    static Element parse(std::string_view xml, const std::string& file);

    /// Components are written with their class name, everything else in lower case.
    bool isComponent() const { return !tag.empty() && tag[0] >= 'A' && tag[0] <= 'Z'; }
    /// Removes the attribute and returns its value, or an empty text.
    std::string take(const std::string& attribute);

    [[noreturn]] void fail(std::string_view problem) const;
};
