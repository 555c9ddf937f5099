/*
 * Lends a pooled node with its custom components started, and stops them again before the node
 * goes back.
 */
#include "ui/CellPool.h"

#include "ui/CustomUIComponent.h"

Node* CacheManager::popStartedNode(const std::string& key, Template* source, Node* parent) {
    Node* node = popNode(key, source, parent);
    CustomUIComponent::startAll(node);
    return node;
}

void CacheManager::pushCompent(const std::string& key, Component* component) {
    CustomUIComponent::stopAll(component->node);
    pushNode(key, component->node);
}
