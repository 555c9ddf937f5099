#pragma once

#include "engine/scene/Element.h"

#include <functional>
#include <map>
#include <optional>

/// Turns a template as it is written, with kit widgets, includes, parameters, styles and repeats, into plain nodes
/// and components.
class TemplateExpansion {
public:
    using Reader = std::function<std::optional<std::string>(const std::string& path)>;

    explicit TemplateExpansion(Reader reader) : _reader(std::move(reader)) {}

    /// The parsed file at a resource path, or null.
    const Element* file(const std::string& path);
    /// Expands the root of a file, with its parameters at their defaults.
    Element expand(Element root);

private:
    Element expandFile(Element root, Element& use, int depth);
    Element expandElement(Element element, int depth);
    Element expandInclude(Element use, int depth);
    void expandChildren(Element& element, int depth);
    void applyStyles(Element& element);

    Reader _reader;
    std::map<std::string, Element> _files;
};
