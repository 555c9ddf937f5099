/*
 * Lets the base scroll view move the content, then pulls it back inside a circle whose radius is
 * half the node's width.
 */
#include "dormant/toolkit/ScrollCircle.h"

#include "engine/scene/Node.h"

void ScrollCircle::awake() {
    content = node->find("Image");
    horizontal = vertical = true;
    clamped = inertia = false;
    ScrollView::awake();
}

void ScrollCircle::onStart() {
    mRadius = node->sizeDelta().x * 0.5f;
}

void ScrollCircle::OnDrag(PointerData& data) {
    ScrollView::OnDrag(data);
    // The comparison also keeps a zero offset, which has no direction, away from normalize.
    if (content && glm::length(content->anchoredPosition()) > mRadius)
        content->setAnchoredPosition(glm::normalize(content->anchoredPosition()) * mRadius);
}

void ScrollCircle::OnEndDrag(PointerData& data) {
    ScrollView::OnEndDrag(data);
    if (content)
        content->setAnchoredPosition({0, 0});
}
