#pragma once

#include "data/ConfigHandler.h"
#include "data/DataHandler.h"
#include "data/DataModule.h"
#include "data/IDatabaseAccess.h"

/// The player database. At every start it loads the configuration and rebuilds the saved modules from
/// the newest slot; from then on it writes back, enciphered, each module that has been marked.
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
    /// A last update, which does not wait for its turn to retry a write that failed.
    void flush();
    void cacheModule(const std::string& module);

    void setValue(const std::string& key, const std::string& text);
    /// Throws a `ConversionError` when the stored value does not decipher.
    std::string getValue(const std::string& key) const;
    /// The object in one stored module value, enciphered or plain; empty when there is none.
    static Dictionary getParameterByString(const std::string& text);

    /// Deletes every save and preference and restarts the game.
    static void deleteAll();

private:
    void loadConfigModule(const std::string& module);
    void loadSavedModules();
    void loadSavedModule(IDataHandler& handler);
    bool isConfigDamaged(const std::string& module) const;
    bool mayWrite(const std::string& module) const;
};
