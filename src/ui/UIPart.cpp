/*
 * Gives interface parts access to the running game and ties their event subscriptions to a lease.
 */
#include "ui/UIPart.h"

#include "root/EducationData.h"
#include "root/EducationNode.h"

UIPart::~UIPart() {
    unlistenAll();
}

EducationNode* UIPart::mainNode() const {
    return EducationNode::Instance();
}

EducationData* UIPart::mainData() const {
    const EducationNode* gameRoot = mainNode();
    return gameRoot ? gameRoot->mainData.get() : nullptr;
}

void UIPart::unlisten(detail::EventBase& event) {
    if (lease)
        event.removeAll(lease.get());
}

// The flag must fall before the reference goes: an event may still hold the lease, and its
// handlers run only while it is valid.
void UIPart::unlistenAll() {
    if (lease)
        lease->valid = false;
    lease = nullptr;
}

// Made on first use. After unlistenAll the next call makes a fresh lease, since the old one stays
// invalid.
UIPart::Lease* UIPart::currentLease() {
    if (!lease)
        lease = create<Lease>();
    return lease;
}
