#pragma once

#include <functional>

namespace Network {

/// Whether the device has a connection of any kind. It says nothing about a given server.
bool isReachable();
/// Lets a test play a device with or without a connection; an empty function ends that.
void setReachability(std::function<bool()> answer);

} // namespace Network
