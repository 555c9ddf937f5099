#include "engine/scene/Element.h"

#include <fmt/core.h>
#include <pugixml.hpp>

#include <algorithm>

namespace {
int lineAt(std::string_view text, std::ptrdiff_t offset) {
    return 1 + static_cast<int>(std::ranges::count(text.substr(0, std::max<std::ptrdiff_t>(offset, 0)), '\n'));
}

Element toElement(pugi::xml_node source, std::string_view xml, const std::string& file) {
    Element element{source.name(), {}, {}, file, lineAt(xml, source.offset_debug())};
    for (const auto attribute : source.attributes())
        element.attributes[attribute.name()] = attribute.value();
    for (const auto child : source.children())
        if (child.type() == pugi::node_element)
            element.children.push_back(toElement(child, xml, file));
    return element;
}
} // namespace

Element Element::parse(std::string_view xml, const std::string& file) {
    pugi::xml_document document;
    const auto result = document.load_buffer(xml.data(), xml.size());
    if (!result)
        throw TemplateError(fmt::format("{}:{}: {}", file, lineAt(xml, result.offset), result.description()));
    return toElement(document.document_element(), xml, file);
}

std::string Element::take(const std::string& attribute) {
    std::string value = attributes.get(attribute);
    attributes.erase(attribute);
    return value;
}

void Element::fail(std::string_view problem) const {
    throw TemplateError(fmt::format("{}:{}: <{}>: {}", file, line, tag, problem));
}
