#pragma once

#include "data/NSObject.h"

/// What the handlers of all modules share: finding the module's file, parsing it, and building its
/// root in a way that reports every mistake in the file and never stops the game.
class ModuleHandler : public Object {
public:
    virtual std::string module() const = 0;
    /// The file is missing or empty, or some of it could not be understood.
    bool isConfigDamaged() const { return _configDamaged; }

    /// The module whose root is being built, for error messages.
    static const std::string& loadingModule();

protected:
    /// The shipped text, or else the one in the player's mods folder.
    std::string readModuleText(const char* action);
    void parseModuleText(const std::string& text);

    template <class Root>
    Ref<Root> buildRoot() {
        auto root = create<Root>();
        if (!tryInitialize(*root)) {
            root = create<Root>();
            tryInitialize(*root);
        }
        if constexpr (requires { root->configs; })
            _configDamaged = _configDamaged || root->configs.empty();
        return root;
    }

    Dictionary _config;

private:
    /// A failure drops the parsed file, so the next attempt builds an empty root.
    bool tryInitialize(NSObject& root);

    bool _configDamaged = false;
};
