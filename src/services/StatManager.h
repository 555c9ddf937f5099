#pragma once

#include "engine/io/Value.h"
#include "foundation/Singleton.h"

#include <memory>
#include <string>

/// Where statistics events go.
class StatObject {
public:
    virtual ~StatObject() = default;
    virtual void init() = 0;
    virtual void sendMessage(const std::string& key, const Dictionary& parameters) = 0;
};

/// The shipped sink, which tells nobody.
class StatObjectImp : public StatObject {
public:
    void init() override {}
    void sendMessage(const std::string&, const Dictionary&) override {}
};

/// Turns moments of the game into named statistics events.
class StatManager : public SingletonData<StatManager> {
public:
    void OnInit() override;
    /// Initialises `sink` and sends every later event to it.
    void setSink(std::unique_ptr<StatObject> sink);

    void enterBattle(int id, int count);
    void leaveBattle(int id);
    void completeEnemyBattle(int enemyLevel);
    void upgradeCapablity(int id, int completeCount);
    void sendMessage(const std::string& key, const Dictionary& parameters);

private:
    void send(const std::string& key, std::initializer_list<std::pair<const char*, int>> numbers);

    std::unique_ptr<StatObject> _statObjectImp;
};
