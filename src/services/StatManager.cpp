/*
 * Packs the numbers of a game event into a dictionary and passes it, with the event's name, to the
 * current sink. The sink pointer is not checked, so OnInit or setSink must have run before an
 * event is sent.
 */
#include "services/StatManager.h"

void StatManager::OnInit() {
    setSink(std::make_unique<StatObjectImp>());
}

void StatManager::setSink(std::unique_ptr<StatObject> sink) {
    _statObjectImp = std::move(sink);
    _statObjectImp->init();
}

void StatManager::enterBattle(int id, int count) {
    send("enterBattle", {{"id", id}, {"count", count}});
}

void StatManager::leaveBattle(int id) {
    send("leaveBattle", {{"id", id}});
}

void StatManager::completeEnemyBattle(int enemyLevel) {
    send("completeEnemyBattle", {{"enemyLevel", enemyLevel}});
}

void StatManager::upgradeCapablity(int id, int completeCount) {
    send("upgradeCapablity", {{"id", id}, {"completeCount", completeCount}});
}

void StatManager::sendMessage(const std::string& key, const Dictionary& parameters) {
    _statObjectImp->sendMessage(key, parameters);
}

// Numbers travel as decimal text: enterBattle(3, 5) sends "id" as "3" and "count" as "5".
void StatManager::send(const std::string& key, std::initializer_list<std::pair<const char*, int>> numbers) {
    Dictionary parameters;
    for (const auto& [name, number] : numbers)
        parameters[name] = std::to_string(number);
    sendMessage(key, parameters);
}
