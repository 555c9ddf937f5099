/*
 * Replaces the kit widgets and includes in an element tree by the contents of the files they name.
 * A root goes through expandFile, which fills in its parameters, and then expandElement, which
 * applies styles and handles components, plain nodes and uses of other files in different ways. A
 * use leads back to expandFile one level deeper. The files in _files stay as they were parsed: the
 * work is done on copies, so one file can be expanded many times with different parameters.
 */
#include "engine/scene/TemplateExpansion.h"

#include "engine/core/Lists.h"
#include "engine/scene/Fields.h"

#include <cctype>

namespace {
// The outermost file has depth 0 and a use at depth 25 fails, so files can nest 25 deep below it.
constexpr int DeepestInclude = 24;

using TemplateParameters = OrderedMap<std::string, std::string>;

bool isNodeAttribute(const std::string& name) {
    static const std::vector<std::string> names{"name", "active", "anchor", "pivot", "pos",
                                                "size", "margin", "scale",  "angle", "slot"};
    return contains(names, name);
}

/// Replaces "$name" and "${name}". Names that are not parameters stay, since an inner repeat may know them.
std::string substitute(const std::string& text, const TemplateParameters& parameters) {
    std::string result;
    for (std::size_t at = 0; at < text.size(); ++at) {
        if (text[at] == '$') {
            // At the end of the text, this and the loop below read the null character that
            // std::string keeps there, which stops both.
            const std::size_t brace = text[at + 1] == '{' ? 1 : 0;
            const std::size_t begin = at + 1 + brace;
            std::size_t end = begin;
            while (std::isalnum(static_cast<unsigned char>(text[end])))
                ++end;
            if (const auto found = parameters.find(text.substr(begin, end - begin)); found != parameters.end()) {
                result += found->second;
                // In "${i}px" the name ends at 3, so `at` becomes 3, the closing brace, and the
                // loop goes on with the p. The inserted text is not searched again.
                at = end - 1 + brace;
                continue;
            }
        }
        result += text[at];
    }
    return result;
}

void substituteIn(Element& element, const TemplateParameters& parameters) {
    for (const auto& name : element.attributes.keys()) {
        std::string& value = element.attributes[name];
        if (value.find('$') == std::string::npos)
            continue;
        // Conditions are kept even when they come out empty: passesCondition takes an empty "if"
        // for false but a missing one for true.
        value = substitute(value, parameters);
        // An empty parameter leaves the field at its default.
        if (value.empty() && name != "if" && name != "unless")
            element.attributes.erase(name);
    }
    for (Element& child : element.children)
        substituteIn(child, parameters);
}

// Empty text and "false" do not hold; other text does, "0" included.
bool passesCondition(Element& element) {
    const auto holds = [](const std::string& value) { return !value.empty() && value != "false"; };
    const bool wanted = !element.attributes.contains("if") || holds(element.take("if"));
    return wanted && !holds(element.take("unless"));
}

std::vector<Element> repetitions(Element element) {
    if (!element.attributes.contains("repeat"))
        return {std::move(element)};
    int count = 0;
    try {
        parseField(element.take("repeat"), count);
    } catch (const std::invalid_argument& problem) {
        element.fail(std::string("repeat: ") + problem.what());
    }
    // By now "repeat" has been taken, so the copies do not repeat again. A count of 3 gives $i
    // from 0 to 2 and $n from 1 to 3; zero or less gives no copies.
    std::vector<Element> copies(std::max(count, 0), element);
    for (int index = 0; index < count; ++index)
        substituteIn(copies[index], {{"i", std::to_string(index)}, {"n", std::to_string(index + 1)}});
    return copies;
}

/// Finds the node marked as the place for an include's children, and removes the mark.
Element* takeSlot(Element& node) {
    if (!node.take("slot").empty())
        return &node;
    for (Element& child : node.children)
        if (Element* slot = child.tag == "node" ? takeSlot(child) : nullptr)
            return slot;
    return nullptr;
}

Element* findComponent(Element& node, std::string_view tag = {}) {
    for (Element& child : node.children)
        if (child.isComponent() && (tag.empty() || child.tag == tag))
            return &child;
    return nullptr;
}

/// An error in an overridden field is better looked for where the widget is used.
void overrideField(Element& target, const Element& source, const std::string& name, const std::string& value) {
    target.attributes[name] = value;
    target.file = source.file;
    target.line = source.line;
}

// A component that the root already has gets the new attributes over its own, but the new records
// are added behind the present ones instead of replacing them.
void mergeComponent(Element& root, Element component) {
    Element* same = findComponent(root, component.tag);
    if (!same) {
        root.children.push_back(std::move(component));
        return;
    }
    for (const auto& [name, value] : component.attributes)
        overrideField(*same, component, name, value);
    appendAll(same->children, component.children);
}
} // namespace

const Element* TemplateExpansion::file(const std::string& path) {
    // A std::map does not move its entries, so pointers handed out earlier stay valid as more
    // files are read.
    if (!_files.contains(path)) {
        const auto text = _reader(path);
        if (!text)
            return nullptr;
        _files[path] = Element::parse(*text, path + ".xml");
    }
    return &_files[path];
}

Element TemplateExpansion::expand(Element root) {
    Element noUse;
    return expandFile(std::move(root), noUse, 0);
}

Element TemplateExpansion::expandFile(Element root, Element& use, int depth) {
    TemplateParameters parameters;
    for (const Element& child : root.children) {
        if (child.tag != "param")
            continue;
        const auto name = child.attributes.get("name");
        // Taking the value leaves in the use just the attributes that expandInclude will treat as
        // overrides. A default may refer to parameters declared before it.
        parameters[name] =
            use.attributes.contains(name) ? use.take(name) : substitute(child.attributes.get("default"), parameters);
    }
    std::erase_if(root.children, [](const Element& child) { return child.tag == "param"; });
    substituteIn(root, parameters);
    return expandElement(std::move(root), depth);
}

Element TemplateExpansion::expandElement(Element element, int depth) {
    applyStyles(element);
    if (element.isComponent()) {
        std::vector<Element> records;
        for (Element& record : element.children)
            appendAll(records, repetitions(std::move(record)));
        element.children = std::move(records);
        return element;
    }
    if (element.tag != "node" && element.tag != "template")
        return expandInclude(std::move(element), depth);
    expandChildren(element, depth);
    return element;
}

void TemplateExpansion::expandChildren(Element& element, int depth) {
    std::vector<Element> expanded;
    // Copies are made before conditions are tested, so an "if" can depend on the index.
    for (Element& child : element.children)
        for (Element& copy : repetitions(std::move(child)))
            if (passesCondition(copy))
                expanded.push_back(expandElement(std::move(copy), depth));
    element.children = std::move(expanded);
}

Element TemplateExpansion::expandInclude(Element use, int depth) {
    const std::string path = "Prefabs/" + (use.tag == "include" ? use.take("template") : "Kit/" + use.tag);
    const Element* source = file(path);
    if (!source)
        use.fail("there is no template " + path);
    if (depth > DeepestInclude)
        use.fail(path + " includes itself");

    Element root = expandFile(*source, use, depth + 1);
    // The children of a use belong to the file that wrote them: their parameters are already
    // filled in, and they keep its depth.
    expandChildren(use, depth);
    for (Element& child : use.children)
        if (child.isComponent())
            mergeComponent(root, child);

    // The mark is taken even when there are no children to place, so that it does not pass for a
    // slot of the file around this one. A "slot" on the use itself is set on the root further
    // down, for that outer file to find.
    Element* slot = takeSlot(root);
    for (Element& child : use.children)
        if (!child.isComponent())
            (slot ? *slot : root).children.push_back(std::move(child));

    for (const auto& [name, value] : use.attributes) {
        // Runs after the components are merged, so a component that the use itself brings can take
        // the attribute if the root had none.
        Element* target = isNodeAttribute(name) ? &root : findComponent(root);
        if (!target)
            use.fail(name + ": there is no such field");
        overrideField(*target, use, name, value);
    }
    return root;
}

void TemplateExpansion::applyStyles(Element& element) {
    const std::string names = element.take("style");
    const auto words = splitWords(names);
    // The element's own attributes win, and after them the style named last.
    for (auto word = words.rbegin(); word != words.rend(); ++word) {
        const Element* sheet = file("Prefabs/styles");
        Element style =
            sheet ? firstWhere(sheet->children, [&](const Element& each) { return each.tag == *word; }) : Element{};
        if (style.tag.empty())
            element.fail("there is no style " + std::string(*word));
        // A style may build on other styles, and its own attributes win over theirs.
        applyStyles(style);
        for (const auto& [name, value] : style.attributes)
            if (!element.attributes.contains(name))
                element.attributes[name] = value;
    }
}
