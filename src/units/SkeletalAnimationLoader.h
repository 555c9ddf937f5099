#pragma once

#include "engine/core/Object.h"

#include <string>

class Figure;
class Material;
class Node;

/// Makes and removes the animated figures of heroes and enemies. A figure that cannot be loaded is
/// logged and the failure is thrown on.
namespace SkeletalAnimationLoader {
Material* defaultUiMaterial();
Material* OutLineMaterialBy8Pixel();

/// Without a material the figure gets the default one.
Figure* loadUiSkeleton(const std::string& name, Node* parent, float scale, Material* material = nullptr);
Figure* loadWorldSkeleton(const std::string& name, Node* parent, float scale); // Dormant.
// Dormant.
Figure* loadWorldSkeletonFromResources(const std::string& name, const std::string& folder, Node* parent, float scale);
void remove(Figure* figure);
} // namespace SkeletalAnimationLoader
