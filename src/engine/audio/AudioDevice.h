#pragma once

/// The sound card. While it is closed (no card, a test, a playtest) every AudioSource stays silent
/// and reports that it has finished, so nothing else needs to know.
namespace AudioDevice {

/// Opens the default card; false, with a line in the log, when there is none.
bool open();
void close();
bool isOpen();

} // namespace AudioDevice
