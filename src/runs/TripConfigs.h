/*
 * Each class here is one kind of map node, handing its icon name and its description to TripConfig
 * through the constructor. The description texts are in Chinese. Kinds with settings of their own
 * read them in initializeByParameters, so these fields hold only their initial values until it has
 * run. Kinds that override checkCanAddData can refuse a place on the map. The others keep the rule
 * of TripConfig unchanged.
 */
#pragma once

#include "runs/TripConfig.h"

/// The kinds of map node other than fights. Most differ only in icon and description; some stay off the
/// map while they would have nothing to offer.

class TripConfig_Start : public TripConfig {
public:
    TripConfig_Start() : TripConfig("maptrip_start", "一切旅途总有起点。") {}
};

class TripConfig_Cure : public TripConfig {
public:
    TripConfig_Cure() : TripConfig("maptrip_cure", "温暖的篝火，能治疗旅途中的伤痕。") {}
};

class TripConfig_Upgrade : public TripConfig {
public:
    TripConfig_Upgrade() : TripConfig("maptrip_upgrade", "一个能升级棋子的好地方！") {}
};

class TripConfig_IronSmith : public TripConfig {
public:
    // Uses the same icon name as TripConfig_Affixes, so changing that image changes both kinds.
    TripConfig_IronSmith() : TripConfig("maptrip_affixes", "附魔师会为你的棋子添加强力印记！") {}
};

class TripConfig_Shop : public TripConfig {
public:
    TripConfig_Shop() : TripConfig("maptrip_shop", "一间平平无奇的商店。") {}
};

class TripConfig_Bet : public TripConfig {
public:
    TripConfig_Bet() : TripConfig("maptrip_bet", "谁也无法从赌场满载而归。") {}
};

class TripConfig_Sell : public TripConfig {
public:
    TripConfig_Sell() : TripConfig("maptrip_sell", "不想要的棋子，好歹能换点钱对吧。") {}
};

class TripConfig_DevilShop : public TripConfig {
public:
    TripConfig_DevilShop() : TripConfig("maptrip_devilshop", "你将与恶魔签订契约，以生命为代价，换取圣物。") {}
};

class TripConfig_Adventure : public TripConfig {
public:
    // Ids read from the "adventure" parameter, in the order given there.
    std::vector<int> adventureList;

    TripConfig_Adventure() : TripConfig("", "有什么新鲜事在等待我呢？") {}
    // Also supplies the icon name when none is set after the base class has read its parameters.
    void initializeByParameters(const Dictionary& parameters) override;
};

class TripConfig_Relic : public TripConfig {
public:
    /// How many of the offered relics belong to the run's card groups.
    int relateCardCount = 1;

    TripConfig_Relic() : TripConfig("maptrip_relic", "村长留给你的礼物，或许有什么惊喜！") {}
    void initializeByParameters(const Dictionary& parameters) override;
    // Refuses when the hero lacks no relic.
    bool checkCanAddData(const ChapterData* run) const override;
};

class TripConfig_RelicMission : public TripConfig {
public:
    /// Missions shown at a time, and missions the hero takes.
    int randomCount = 0;
    // Both counts start at 0 here, but loading without parameters gives 3 shown and 1 taken.
    int selectCount = 0;

    TripConfig_RelicMission() : TripConfig("maptrip_relicmission", "村子给你的考验，难度不大，回报却很丰厚。") {}
    void initializeByParameters(const Dictionary& parameters) override;
    // Needs a missing relic whose level has missions, which is stricter than the check of
    // TripConfig_Relic.
    bool checkCanAddData(const ChapterData* run) const override;
};

class TripConfig_Delete : public TripConfig {
public:
    TripConfig_Delete() : TripConfig("maptrip_delete", "能够将废弃的棋子留在这里。") {}
    // Refuses for every run without asking TripConfig, so a map builder that heeds this check does
    // not place the node.
    bool checkCanAddData(const ChapterData* /*run*/) const override { return false; }
};

class TripConfig_Evolve : public TripConfig {
public:
    TripConfig_Evolve() : TripConfig("maptrip_evolve", "能让棋子变得更强的地方。") {}
    // Needs at least one lasting card that can evolve.
    bool checkCanAddData(const ChapterData* run) const override;
};

class TripConfig_Affixes : public TripConfig {
public:
    TripConfig_Affixes() : TripConfig("maptrip_affixes", "铁匠铺能够强化棋子。") {}
    // Refuses when HeroNeeds finds no missing affixes on the hero.
    bool checkCanAddData(const ChapterData* run) const override;
};

class TripConfig_Merge : public TripConfig {
public:
    TripConfig_Merge() : TripConfig("maptrip_merge", "在这里可以随心所欲地合成棋子。") {}
    // Refuses when the hero has no cards that can be merged.
    bool checkCanAddData(const ChapterData* run) const override;
};

class TripConfig_CureCard : public TripConfig {
public:
    TripConfig_CureCard() : TripConfig("maptrip_curecard", "让棋子休整，回复生命力。") {}
    // Follows a global setting as well as the run.
    bool checkCanAddData(const ChapterData* run) const override;
};

class TripConfig_AddLattice : public TripConfig {
public:
    TripConfig_AddLattice() : TripConfig("maptrip_addlattice", "格子不够的话，在这里花钱解锁。") {}
    // Refuses once the run has no unreached lattice left.
    bool checkCanAddData(const ChapterData* run) const override;
};

class TripConfig_AddCardMaxLevel : public TripConfig {
public:
    TripConfig_AddCardMaxLevel() : TripConfig("maptrip_addmaxlevel", "") {}
    // Refuses once the run's extra level has reached the cap in CardData.
    bool checkCanAddData(const ChapterData* run) const override;
};
