#pragma once

#include "foundation/EnumNames.h"

/// The kinds of run. The name picks a chapter's config class, its run state and its controller.
enum class ChapterType { None, Normal, Alina, Spire, Endless, Hades };
ENUM_NAMES(ChapterType, None, Normal, Alina, Spire, Endless, Hades)
