/*
 * Keeps the pairs of layers set apart, smaller number first, so (3, 1) and (1, 3) are one entry
 * and argument order does not matter.
 */
#include "engine/physics/PhysicsLayers.h"

#include <algorithm>
#include <set>

namespace {

std::set<std::pair<int, int>> layersApart;

} // namespace

void PhysicsLayers::setColliding(int layerA, int layerB, bool colliding) {
    if (colliding)
        layersApart.erase(std::minmax(layerA, layerB));
    else
        layersApart.insert(std::minmax(layerA, layerB));
}

bool PhysicsLayers::areColliding(int layerA, int layerB) {
    return !layersApart.contains(std::minmax(layerA, layerB));
}
