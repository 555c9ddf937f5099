/*
 * Loads templates, keeps them by path and builds node trees from their elements. The constructor
 * lifts nested templates out of the element tree, and resolve() later finds them by name.
 * instantiate() works in stages: build() creates all nodes and attaches the components, then the
 * components read their fields, then the tree moves to its real parent, and at last the components
 * wake. The order lets fields refer to any node of the finished tree and keeps components asleep
 * until they are configured.
 */
#include "engine/scene/Template.h"

#include "engine/scene/Fields.h"
#include "engine/scene/TemplateExpansion.h"

#include <map>

namespace {
struct TemplateLibrary {
    // Until configure() supplies a reader, this one finds no file at all.
    TemplateExpansion expansion{[](const std::string&) { return std::nullopt; }};
    ComponentTable components;
    std::map<std::string, Ref<Template>> loaded;
};

TemplateLibrary& templateLibrary() {
    static TemplateLibrary library;
    return library;
}

// A type of its own, so that parseField() can be overloaded for the "anchor" attribute.
struct Anchors {
    Vec2 min{0.5f, 0.5f};
    Vec2 max{0.5f, 0.5f};

    friend void parseField(std::string_view text, Anchors& anchors) { anchors = read(text); }
    static Anchors read(std::string_view text);
};

Anchors Anchors::read(std::string_view text) {
    static const std::map<std::string_view, std::string_view> named{
        {"center", ".5 .5 .5 .5"},  {"fill", "0 0 1 1"},         {"left", "0 .5 0 .5"},   {"right", "1 .5 1 .5"},
        {"top", ".5 1 .5 1"},       {"bottom", ".5 0 .5 0"},     {"top-left", "0 1 0 1"}, {"top-right", "1 1 1 1"},
        {"bottom-left", "0 0 0 0"}, {"bottom-right", "1 0 1 0"}, {"fill-top", "0 1 1 1"}, {"fill-bottom", "0 0 1 0"},
        {"fill-left", "0 0 0 1"},   {"fill-right", "1 0 1 1"},   {"fill-x", "0 .5 1 .5"}, {"fill-y", ".5 0 .5 1"},
    };
    const auto found = named.find(text);
    const auto numbers = parseNumbers(found == named.end() ? text : found->second);
    if (numbers.size() != 2 && numbers.size() != 4)
        throw std::invalid_argument("expected the name of an anchor, or two or four numbers");
    // Two numbers serve as both corners: "0.2 0.3" gives min and max (0.2, 0.3). Four are min x,
    // min y, max x, max y, so "fill-top" runs from (0, 1) to (1, 1).
    return {{numbers[0], numbers[1]}, {numbers[numbers.size() - 2], numbers.back()}};
}

void applyNodeAttributes(Fields& fields, Node& node) {
    Anchors anchors;
    fields.optional("anchor", anchors);
    // One on each axis where the anchors are apart, zero elsewhere; used below as a factor.
    const Vec2 stretched(anchors.min.x != anchors.max.x, anchors.min.y != anchors.max.y);

    // A node hung on an edge has its pivot on that edge, so that its position is its distance from there.
    const auto pivotFor = [](float min, float max) { return min == max && (min == 0 || min == 1) ? min : 0.5f; };
    // "top-right" gives pivot (1, 1), and "top" gives (0.5, 1). An explicit "pivot" still
    // overrides this.
    Vec2 pivot(pivotFor(anchors.min.x, anchors.max.x), pivotFor(anchors.min.y, anchors.max.y));
    Vec2 size = node.sizeDelta();
    Vec2 position(0);
    Vec2 scale(1);
    Insets margin;
    float angle = 0;
    bool active = true;
    fields.optional("name", node.name);
    fields.optional("pivot", pivot);
    fields.optional("size", size);
    fields.optional("pos", position);
    fields.optional("scale", scale);
    fields.optional("margin", margin);
    fields.optional("angle", angle);
    fields.optional("active", active);
    // A new attribute has to be read above this line, or it would count as unknown.
    fields.rejectUnknown();

    // Margins apply just along stretched axes, and the size just along the others.
    const Vec2 low = Vec2(margin.left, margin.bottom) * stretched;
    const Vec2 high = Vec2(margin.right, margin.top) * stretched;
    node.setAnchors(anchors.min, anchors.max);
    node.setPivot(pivot);
    node.setSizeDelta(size * (1.0f - stretched) - low - high);
    // Shifts the pivot so that both margins come out right. With "fill", left 10, right 30 and
    // pivot 0.5, the size delta is -40 and the position -10: in a parent from -100 to 100 the node
    // reaches from -90 to 70.
    node.setAnchoredPosition(position + low * (1.0f - pivot) - high * pivot);
    node.setLocalScale(Vec3(scale, 1));
    node.setAngle(angle);
    node.setActive(active);
}
} // namespace

// Pairs a component with the element its fields come from. The element is a plain pointer into the
// template, which has to outlive the binding.
struct Template::Binding {
    Ref<Component> component;
    const Element* element;
};

void Template::configure(Reader reader, ComponentTable components) {
    // Replaces the whole library, so templates loaded earlier are dropped from it and read anew on
    // the next load().
    templateLibrary() = {TemplateExpansion(std::move(reader)), std::move(components), {}};
}

const ComponentTable& Template::components() {
    return templateLibrary().components;
}

bool Template::exists(const std::string& path) {
    return templateLibrary().expansion.file(path) != nullptr;
}

Template* Template::load(const std::string& path) {
    auto& library = templateLibrary();
    if (!library.loaded.contains(path)) {
        const Element* file = library.expansion.file(path);
        if (!file)
            throw TemplateError("There is no template " + path);
        // The right side is evaluated first, so an expansion that throws leaves no empty entry
        // behind.
        library.loaded[path] = create<Template>(path, library.expansion.expand(*file));
    }
    return library.loaded[path];
}

// The result is not entered in the library; it lives as long as the caller or another owner holds
// it.
Ref<Template> Template::fromText(std::string_view xml, const std::string& name) {
    return create<Template>(name, templateLibrary().expansion.expand(Element::parse(xml, name)));
}

Template::Template(std::string path, Element root) : _path(std::move(path)), _root(std::move(root)) {
    if (!_root.attributes.contains("name"))
        _root.attributes["name"] = _path.substr(_path.find_last_of("/#") + 1);
    collectInner(_root);
}

Template::~Template() = default;

// Descends through nodes but not into templates, whose own constructor collects what is nested in
// them.
void Template::collectInner(Element& element) {
    for (Element& child : element.children) {
        if (child.tag == "node") {
            collectInner(child);
        } else if (child.tag == "template") {
            if (child.children.size() != 1)
                child.fail("needs exactly one root node");
            const auto path = _path + "#" + child.attributes.get("name");
            // Moves the root out of the child, so this relies on the count check above and can be
            // done just once per element.
            _inner.push_back(create<Template>(path, std::move(child.children.front())));
            _inner.back()->_outer = this;
            _inner.back()->_declaredIn = child.file;
        }
    }
}

// Looks through the inner templates first, then those of each enclosing template, and finally the
// prefab files; null means that none has the name. The "#" in the comparison keeps "Row" from
// matching "Card#BigRow".
Template* Template::resolve(const std::string& name, const Element& near) {
    // Included files may use the same name, so one from the field's own file comes first.
    const auto named = filtered(_inner, [&](Template* each) { return each->_path.ends_with("#" + name); });
    for (Template* each : named)
        if (each->_declaredIn == near.file)
            return each;
    if (!named.empty())
        return named.front();
    if (_outer)
        return _outer->resolve(name, near);
    return exists("Prefabs/" + name) ? load("Prefabs/" + name) : nullptr;
}

Node* Template::build(const Element& element, Node* parent, std::vector<Binding>& bindings) {
    // The name "node" stays if the element has no "name" attribute.
    Node* node = Node::make("node", parent);
    Fields fields(element, node, node, nullptr);
    applyNodeAttributes(fields, *node);
    for (const Element& child : element.children) {
        if (child.tag == "node") {
            build(child, node, bindings);
        } else if (child.isComponent()) {
            if (!components().contains(child.tag))
                child.fail("there is no such component");
            bindings.push_back({components().make(child.tag), &child});
            // Attaches without waking, unlike addComponent(), because the fields are not read
            // until the whole tree stands.
            node->attach(bindings.back().component);
        }
    }
    return node;
}

Node* Template::instantiate(Node* parent) {
    // The tree grows under a holder, so that a malformed template leaves nothing behind.
    Node* holder = Node::make("holder");
    std::vector<Binding> bindings;
    Node* root = nullptr;
    try {
        root = build(_root, holder, bindings);
        for (const Binding& binding : bindings) {
            Fields fields(*binding.element, binding.component->node, root, this);
            binding.component->describe(fields);
            fields.rejectUnknown();
        }
    } catch (const TemplateError&) {
        holder->destroyImmediate();
        throw;
    }
    // Has to precede the holder's destruction, which would take the root along. Under a destroyed
    // parent, setParent() destroys the root, and it is returned in that state.
    root->setParent(parent, false);
    holder->destroyImmediate();
    // Waking comes last, when the fields are set and the nodes have their final ancestors. A node
    // with two components is visited twice.
    for (const Binding& binding : bindings)
        binding.component->node->wakeComponents();
    return root;
}
