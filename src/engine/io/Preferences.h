#pragma once

#include <string>

/// The player's options outside the save slots: a small key-value file in the persistent folder.
/// Changes stay in memory until `save`, which the application also calls when it quits.
namespace Preferences {

bool hasKey(const std::string& key);
int getInt(const std::string& key, int defaultValue = 0);
float getFloat(const std::string& key, float defaultValue = 0);
std::string getString(const std::string& key, const std::string& defaultValue = {});

void setInt(const std::string& key, int value);
void setFloat(const std::string& key, float value);
void setString(const std::string& key, const std::string& value);
void deleteAll();

/// Writes the file when something changed. False when it could not be written.
bool save();
/// Drops what is in memory; the next access reads the file again.
void forget();

} // namespace Preferences
