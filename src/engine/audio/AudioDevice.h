#pragma once

#include "engine/core/Event.h"

/// The sound card. While it is closed (no card, a test, a playtest) every AudioSource stays silent
/// and reports that it has finished, so nothing else needs to know.
namespace AudioDevice {

/// Opens the default card; false, with a line in the log, when there is none.
bool open();
void close();
bool isOpen();

/// The open card has gone, as when a headset is pulled out. `update` then looks for the default card now and again.
void lose();
void update(float seconds);
/// Raised when there is a card again after a loss.
extern Event<> onRegainAction;

} // namespace AudioDevice
