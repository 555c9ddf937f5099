#pragma once

#include <string>
#include <vector>

/// The names of the sounds that several parts of the game play. One name of a list is picked at random.
namespace AudioClips {

inline const std::string BtnMoveIn = "btnmovein";
inline const std::string Click = "click";
inline const std::vector<std::string> Getshield = {"getshield"};
inline const std::string CardFly = "battle_numberfly";
inline const std::string BuffEft = "battle_buff";
inline const std::vector<std::string> FireAtk = {"battle_atk2"};

} // namespace AudioClips
