/*
 * Resets age, callbacks and end flag for a node's next use.
 */
#include "ui/BaseStackNode.h"

void BaseStackNode::clear() {
    currentDelay = 0;
    updateAction = {};
    stopAction = {};
    setIsOver(false);
}
