#include "engine/scene/Fields.h"

#include "engine/scene/Template.h"

#include <charconv>

namespace {
[[noreturn]] void rejectText(std::string_view text, std::string_view expected) {
    throw std::invalid_argument("\"" + std::string(text) + "\" is not " + std::string(expected));
}

template <class Number>
void parseNumber(std::string_view text, Number& value, std::string_view expected) {
    const char* end = text.data() + text.size();
    const auto result = std::from_chars(text.data(), end, value);
    if (result.ec != std::errc() || result.ptr != end)
        rejectText(text, expected);
}

void collectNamed(Node* node, std::string_view name, std::vector<Node*>& found) {
    for (Node* child : node->children()) {
        if (child->name == name)
            found.push_back(child);
        else
            collectNamed(child, name, found);
    }
}
} // namespace

std::vector<std::string_view> splitWords(std::string_view text) {
    constexpr std::string_view Spaces = " \t\r\n";
    std::vector<std::string_view> words;
    for (auto begin = text.find_first_not_of(Spaces); begin != std::string_view::npos;) {
        const auto end = text.find_first_of(Spaces, begin);
        words.push_back(text.substr(begin, end - begin));
        begin = text.find_first_not_of(Spaces, end);
    }
    return words;
}

std::vector<float> parseNumbers(std::string_view text) {
    std::vector<float> numbers;
    for (const auto word : splitWords(text))
        parseField(word, numbers.emplace_back());
    return numbers;
}

void parseField(std::string_view text, std::string& value) {
    value = text;
}

void parseField(std::string_view text, bool& value) {
    if (text != "true" && text != "false")
        rejectText(text, "true or false");
    value = text == "true";
}

void parseField(std::string_view text, int& value) {
    parseNumber(text, value, "a whole number");
}

void parseField(std::string_view text, float& value) {
    parseNumber(text, value, "a number");
}

void parseField(std::string_view text, Vec2& value) {
    const auto numbers = parseNumbers(text);
    if (numbers.empty() || numbers.size() > 2)
        rejectText(text, "one or two numbers");
    value = {numbers.front(), numbers.back()};
}

void parseField(std::string_view text, Vec3& value) {
    const auto numbers = parseNumbers(text);
    if (numbers.size() != 2 && numbers.size() != 3)
        rejectText(text, "two or three numbers");
    value = {numbers[0], numbers[1], numbers.size() == 3 ? numbers[2] : 0};
}

void parseField(std::string_view text, Color& value) {
    const auto color = Color::parse(text);
    if (!color)
        rejectText(text, "#RRGGBB or #RRGGBBAA");
    value = *color;
}

void parseField(std::string_view text, Insets& value) {
    const auto numbers = parseNumbers(text);
    const auto count = numbers.size();
    if (count != 1 && count != 2 && count != 4)
        rejectText(text, "one, two or four numbers");
    value = {numbers[0], numbers[1 % count], numbers[2 % count], numbers[3 % count]};
}

void Fields::rejectUnknown() const {
    for (const auto& entry : _element.attributes)
        if (!contains(_declared, entry.first) && entry.first != "slot")
            fail(entry.first, "there is no such field");
    if (_element.tag == "node")
        return;
    for (const Element& record : _element.children)
        if (!contains(_declared, record.tag))
            record.fail(_element.tag + " has no such list of records");
}

void Fields::fail(const std::string& name, const std::string& problem) const {
    _element.fail(name + ": " + problem);
}

const std::string* Fields::attribute(const std::string& name) const {
    const auto found = _element.attributes.find(name);
    return found == _element.attributes.end() ? nullptr : &found->second;
}

bool Fields::findTemplate(const std::string& name, Ref<Template>& field) const {
    field = _source->resolve(name, _element);
    return field != nullptr;
}

Node* Fields::findNode(std::string_view path) const {
    if (path == ".")
        return _node;
    // Nearest first: below the component's own node, then ever further out in the template.
    for (Node* scope = _node; scope != _root->parent(); scope = scope->parent()) {
        if (Node* found = scope->find(path))
            return found;
    }
    if (_root->name == path)
        return _root;
    throw std::invalid_argument("there is no node " + std::string(path));
}

std::vector<Node*> Fields::findNodes(const std::string& name) const {
    std::vector<Node*> found;
    const std::string* text = attribute(name);
    if (!text) {
        if (const Node* holder = _node->find(name))
            appendAll(found, holder->children());
        return found;
    }
    for (const auto word : splitWords(*text)) {
        if (word.ends_with("/*"))
            appendAll(found, findNode(word.substr(0, word.size() - 2))->children());
        else if (word.starts_with("*/"))
            collectNamed(_node, word.substr(2), found);
        else
            found.push_back(findNode(word));
    }
    return found;
}
