#pragma once

#include "data/SimpleConfigRoot.h"
#include "progression/NPCCapabilityType.h"

class NpcCapabilityData;
class NpcDialogData;
class Sprite;

/// One line that a character speaks.
class NpcDialogConfig : public NSConfigObject {
public:
    void initializeByParameters(const Dictionary& parameters) override;

    std::string desc() const;
    /// A record that no save tracks.
    Ref<NpcDialogData> getNpcDialogData();

private:
    std::string _desc;
};

/// What a character says once `id` bosses have fallen in a run: a story told in order (the configs),
/// then chatter.
class NpcDialogGroupConfig : public SimpleConfigRoot<NpcDialogConfig> {
public:
    OrderedMap<int, Ref<NpcDialogConfig>> normalDialogs;
    Refs<NpcDialogConfig> normalDialogList;
    std::string story;

    void initializeByParameters(const Dictionary& parameters) override;
    std::string key() const override { return "seq"; }
    Sprite* storySprite() const;
};

/// The perk that a character lends to runs once the friendship is full.
class NpcCapabilityConfig : public NSConfigObject {
public:
    int value = 0;
    /// Uses in each run; -1 is no limit.
    int triggerCount = -1;
    NPCCapabilityType type = NPCCapabilityType::None;
    std::string url;

    void initializeByParameters(const Dictionary& parameters) override;

    std::string name() const;
    std::string getDesc() const;
    Ref<NpcCapabilityData> getCapabilityData();

private:
    std::string _name;
};

/// A character who stands behind one kind of trip.
class NpcConfig : public NSConfigObject {
public:
    std::string url;
    /// Met from the start.
    bool unlock = false;
    int capability = 0;
    /// Null for a character without a perk.
    Ref<NpcCapabilityConfig> capabilityConfig;
    OrderedMap<int, Ref<NpcDialogGroupConfig>> dialogLevelConfigs;
    Refs<NpcDialogGroupConfig> dialogLevelConfigList;

    void initializeByParameters(const Dictionary& parameters) override;

    std::string name() const;
    Sprite* headIcon() const;

private:
    std::string _name;
};

class NpcConfigRoot : public SimpleConfigRoot<NpcConfig> {
public:
    OrderedMap<int, Ref<NpcCapabilityConfig>> npcCapabilityConfigs;
    Refs<NpcCapabilityConfig> npcCapabilityConfigList;

    void initializeByParameters(const Dictionary& parameters) override;
};
