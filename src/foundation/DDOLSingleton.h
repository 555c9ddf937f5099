#pragma once

#include "engine/scene/Node.h"

/// The root node of this name, made to survive scene loads when there is none yet.
Node* persistentNode(const std::string& name);

/// The T on the persistent node of this name, added when it is missing.
template <class T>
T* persistentComponent(const std::string& nodeName) {
    return persistentNode(nodeName)->getOrAddComponent<T>();
}

/// A component with one instance, which survives scene loads. All such components share one node.
template <class T>
class DDOLSingleton : public Component {
public:
    static T* Instance() { return persistentComponent<T>("Singletons"); }
};
