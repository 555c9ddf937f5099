#pragma once

#include "engine/scene/Element.h"
#include "engine/scene/Node.h"

#include <optional>

/// A window or widget described in XML, from which any number of node trees can be made. docs/templates.md
/// describes the format. Everything here throws `TemplateError` for a missing or malformed file.
class Template : public Object {
public:
    /// Gives the text of the file at a resource path such as "Prefabs/Kit/button", if there is one.
    using Reader = std::function<std::optional<std::string>(const std::string& path)>;

    /// Says where files come from and which components they may name, and forgets what was loaded before.
    static void configure(Reader reader, ComponentTable components);
    static const ComponentTable& components();

    static bool exists(const std::string& path);
    /// The template at a resource path such as "Prefabs/UI/PopupUI/PopupUI". It is read once.
    static Template* load(const std::string& path);
    /// A template from text, which may still include files.
    static Ref<Template> fromText(std::string_view xml, const std::string& name = "text");

    Template(std::string path, Element root);
    ~Template() override;

    /// Tells templates apart, so it also serves as the key of a pool.
    const std::string& path() const { return _path; }

    /// Makes the nodes under `parent` with the placement that the template gives, binds every component's fields and
    /// wakes the components.
    Node* instantiate(Node* parent);

    /// The same, returning the root's `T`.
    template <class T>
    T* instantiate(Node* parent) {
        T* component = instantiate(parent)->getComponent<T>();
        if (!component)
            _root.fail("the root lacks the component that the game asks for");
        return component;
    }

    /// The template that a field names: a `<template>` in this file, or else a path below "Prefabs/".
    Template* resolve(const std::string& name, const Element& near);

private:
    struct Binding;

    void collectInner(Element& element);
    static Node* build(const Element& element, Node* parent, std::vector<Binding>& bindings);

    std::string _path;
    Element _root;
    Refs<Template> _inner;
    Handle<Template> _outer;
    std::string _declaredIn;
};
