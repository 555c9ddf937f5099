#pragma once

class ChapterData;

/// Starting a run from a start screen. With adverts on a run costs energy, which is paid only when it really starts.
namespace RunStart {

bool isAffordable();
/// Shows the shortage tip instead when the energy does not cover it.
void tryStart(ChapterData* chapter);

} // namespace RunStart
