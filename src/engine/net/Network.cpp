/*
 * Reports a connection when some interface other than loopback is running, unless a pretended
 * answer has been set, which then decides alone. A failed interface query counts as unreachable.
 */
#include "engine/net/Network.h"

#include <ifaddrs.h>
#include <net/if.h>

namespace {

std::function<bool()> pretendedReachability;

} // namespace

bool Network::isReachable() {
    if (pretendedReachability)
        return pretendedReachability();
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0)
        return false;
    bool found = false;
    for (const ifaddrs* each = interfaces; each && !found; each = each->ifa_next)
        found = (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK);
    freeifaddrs(interfaces);
    return found;
}

void Network::setReachability(std::function<bool()> answer) {
    pretendedReachability = std::move(answer);
}
