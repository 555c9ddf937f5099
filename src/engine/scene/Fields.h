#pragma once

#include "engine/scene/Element.h"
#include "engine/scene/Node.h"

#include <initializer_list>

class Sprite;
class Template;

/// Distances from the four edges, written "all", "horizontal vertical" or "left top right bottom".
struct Insets {
    float left = 0;
    float top = 0;
    float right = 0;
    float bottom = 0;
};

std::vector<std::string_view> splitWords(std::string_view text);
std::vector<float> parseNumbers(std::string_view text);

// How an attribute's text becomes a value. Each throws `std::invalid_argument`; a new type adds an overload.
void parseField(std::string_view text, std::string& value);
void parseField(std::string_view text, bool& value);
void parseField(std::string_view text, int& value);
void parseField(std::string_view text, float& value);
void parseField(std::string_view text, Vec2& value);
void parseField(std::string_view text, Vec3& value);
void parseField(std::string_view text, Color& value);
void parseField(std::string_view text, Insets& value);
/// By name, from the sprite library.
void parseField(std::string_view text, Ref<Sprite>& value);

/// Binds the fields of one component to what its template says. A component lists them once:
///
///     void PopupUI::describe(Fields& fields) {
///         BaseUI::describe(fields);
///         fields("titleLabel", titleLabel);   // Ref<Text>: the node of that name, unless an attribute names another
///         fields.optional("spacing", spacing); // keeps its default when the template is silent
///     }
///
/// A field is a plain value, a `Ref<Sprite>`, a `Ref<Template>`, a `Ref` or `Handle` to a node or component, or a
/// vector of those. A vector of structs that have `describe` is read from child elements named after the field.
class Fields {
public:
    Fields(const Element& element, Node* node, Node* root, Template* source)
        : _element(element), _node(node), _root(root), _source(source) {}

    /// A field that the template must provide.
    template <class T>
    void operator()(const std::string& name, T& field) {
        if (!optional(name, field))
            fail(name, "the template does not provide it");
    }

    /// Tells whether the template provided it.
    template <class T>
    bool optional(const std::string& name, T& field) {
        _declared.push_back(name);
        try {
            return read(name, field);
        } catch (const std::invalid_argument& problem) {
            fail(name, problem.what());
        }
    }

    /// An optional node or component that only an attribute gives: it is never looked for by the field's name.
    template <class T>
    void named(const std::string& name, T& field) {
        if (attribute(name))
            optional(name, field);
    }

    /// An optional field that is one of a few words, such as an enumeration.
    template <class T>
    void choice(const std::string& name, T& field, std::initializer_list<std::pair<std::string_view, T>> options) {
        std::string word;
        if (!optional(name, word))
            return;
        for (const auto& option : options) {
            if (option.first == word) {
                field = option.second;
                return;
            }
        }
        fail(name, "\"" + word + "\" is not one of its values");
    }

    /// Fails on an attribute or record that no field asked for.
    void rejectUnknown() const;
    [[noreturn]] void fail(const std::string& name, const std::string& problem) const;

private:
    template <class T>
    static constexpr bool IsInScene = false;
    template <class T>
    static constexpr bool IsInScene<Handle<T>> = true;
    template <class T>
    static constexpr bool IsInScene<Ref<T>> = !std::is_same_v<T, Sprite> && !std::is_same_v<T, Template>;

    template <class T>
    bool read(const std::string& name, T& field) {
        if (const std::string* text = attribute(name)) {
            convert(*text, field);
            return true;
        }
        if constexpr (IsInScene<T>) {
            if (Node* named = _node->find(name))
                take(named, field);
            return field != nullptr;
        } else if constexpr (std::is_same_v<T, Ref<Template>>) {
            return findTemplate(name, field);
        }
        return false;
    }

    template <class T>
    bool read(const std::string& name, std::vector<T>& list) {
        if constexpr (requires(T record, Fields & fields) { record.describe(fields); }) {
            for (const Element& child : _element.children) {
                if (child.tag != name)
                    continue;
                Fields record(child, _node, _root, _source);
                list.emplace_back().describe(record);
                record.rejectUnknown();
            }
            return !list.empty();
        } else if constexpr (IsInScene<T>) {
            const auto nodes = findNodes(name);
            for (Node* each : nodes)
                take(each, list.emplace_back());
            return !nodes.empty() || attribute(name);
        } else {
            const std::string* text = attribute(name);
            if (!text)
                return false;
            list.clear();
            for (const auto word : splitWords(*text))
                convert(std::string(word), list.emplace_back());
            return true;
        }
    }

    template <class T>
    void convert(const std::string& text, T& field) {
        if constexpr (IsInScene<T>) {
            take(findNode(text), field);
        } else if constexpr (std::is_same_v<T, Ref<Template>>) {
            if (!findTemplate(text, field))
                throw std::invalid_argument("there is no template " + text);
        } else {
            parseField(text, field);
        }
    }

    template <template <class> class Pointer, class T>
    static void take(Node* node, Pointer<T>& field) {
        if constexpr (std::is_same_v<T, Node>)
            field = node;
        else
            field = node->getComponent<T>();
        if (!field)
            throw std::invalid_argument("the node " + node->name + " lacks the component that this field needs");
    }

    const std::string* attribute(const std::string& name) const;
    bool findTemplate(const std::string& name, Ref<Template>& field) const;
    Node* findNode(std::string_view path) const;
    std::vector<Node*> findNodes(const std::string& name) const;

    const Element& _element;
    Node* _node;
    Node* _root;
    Template* _source;
    std::vector<std::string> _declared;
};
