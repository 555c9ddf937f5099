#pragma once

#include "engine/scene/Component.h"

/// Every component class that a template may name, from all layers.
ComponentTable allComponents();

/// Throws std::runtime_error, naming it, when a folder of the shipped assets is missing. The game
/// would run without one, but with no pictures, rules or texts.
void requireAssetFolders();

/// Makes the game's component classes and scenes known to the engine and loads the scene "Start".
/// From the next frame on the loading steps run. The game, the playtest program and the tests all
/// begin this way, once the engine is up.
void startGame();

/// In the game's place, puts up the notice that another copy is running, in the player's language.
void showAlreadyRunning();

/// Quits: writes what is marked for saving, releases every window and stops the game root. Call it
/// before the scene is cleared.
void stopGame();
