/*
 * Lets a test script how many logins and anti-addition checks fail before they succeed, and
 * whether the store is online. A second store swaps in a rank object that supports ranking.
 */
#pragma once

#include "services/ChannelRank.h"

/// A store that fails as often as a test says.
class FakeStore : public ChannelManagerImpl {
public:
    int loginsToFail = 0, verificationsToFail = 0;
    int loginCount = 0;
    bool online = false;

    std::string userid() const override { return "me"; }
    bool needNetWork() const override { return online; }

    bool Login() override {
        // With loginsToFail at 2, calls 1 and 2 fail and call 3 goes on to the base login.
        if (++loginCount > loginsToFail)
            return ChannelManagerImpl::Login();
        OnLoginFail(nullptr);
        return false;
    }

    // The counter falls on successful calls too and goes below zero, so a test should assign it,
    // not add to it.
    void AntiAddition(Callback<> successAction, Callback<> failAction) override {
        (verificationsToFail-- > 0 ? failAction : successAction)();
    }
};

class FakeStoreWithLeaderboard : public FakeStore {
    struct Rank : ChannelRankImp {
        using ChannelRankImp::ChannelRankImp;
        bool supportRank() const override { return true; }
    };

    Ref<ChannelRank> makeRank() override { return create<Rank>(this); }
};
