#pragma once

#include "data/ConfigHandler.h"
#include "data/DataHandler.h"
#include "data/DataModule.h"
#include "data/IDatabaseAccess.h"

/// The player database. At every start it loads the configuration and rebuilds the saved modules from
/// the newest slot; from then on it writes back, enciphered, each module that has been marked.
///
/// It never writes over progress that it could not read whole. With damaged content it writes nothing
/// at all, and of a damaged save the store first keeps a copy. While it cannot save it says so.
class DataBaseManager : public SingletonData<DataBaseManager> {
public:
    enum class SaveType { PlayerPref, StreamAssets };

    static inline SaveType saveType = SaveType::StreamAssets;
    static constexpr bool SupportSecret = true;

    OrderedMap<std::string, Ref<IDataHandler>> dataHandlers;
    OrderedMap<std::string, Ref<IConfigHandler>> configHandlers;
    /// The slot window uses it `as<StreamingAccess>`.
    Ref<IDatabaseAccess> databaseAccess;
    bool loadOver = false;

    void load();
    void update(float dt);
    /// A last update, which does not wait for its turn to retry a write that failed. False when it fails again.
    bool flush();
    void cacheModule(const std::string& module);

    void setValue(const std::string& key, const std::string& text);
    /// Throws a `ConversionError` when the stored value does not decipher.
    std::string getValue(const std::string& key) const; // Dormant.
    /// The object in one stored module value, enciphered or plain; empty when there is none.
    static Dictionary getParameterByString(const std::string& text);

    /// Deletes every save and preference and restarts the game.
    static void deleteAll(); // Dormant.

private:
    /// How much of a stored value became records.
    enum class Loaded { Nothing, Part, Whole };

    void makeStore();
    void loadConfigModule(const std::string& module);
    void loadSavedModules();
    void loadSavedModule(IDataHandler& handler);
    Loaded tryReload(IDataHandler& handler, const std::string& stored);
    void checkContent(const ModuleHandler& handler);
    void storeMarkedModules();
    void remindOfTrouble(float dt);

    /// Lasts until the game is quit, as some configs are read only once.
    bool _contentDamaged = false;
    float _reminderDelay = 0;
};
