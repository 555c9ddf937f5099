#pragma once

#include "foundation/DDOLSingleton.h"

namespace ZentuFrameWork {

/// A host for routines that must outlive the scene they were started in.
class RoutineController : public DDOLSingleton<RoutineController> {};

namespace MethodExtension {

template <class T>
T* GetOrAddComponent(Node* node) {
    return node->getOrAddComponent<T>();
}

} // namespace MethodExtension
} // namespace ZentuFrameWork

using ZentuFrameWork::RoutineController;
