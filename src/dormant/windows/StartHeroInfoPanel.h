#pragma once

#include "menus/start/StartBasePanel.h"
#include "ui/IAutoAct.h"

class AbilityUnitCacheData;
class AbilityUnitGiftNode;
class AbilityUnitTalentNode;
class CardCacheData;
class CardNode;
class ISelectCardData;
class Text;

/// The tab with the hero's collection: the pieces that go into every run, and those left at home.
class StartHeroInfoPanel : public StartBasePanel, public IAutoAct {
public:
    Ref<Node> equipTr, hasGetTr;
    Ref<Text> equipLabel, hasGetLabel;
    Ref<AbilityUnitTalentNode> talentNode;
    Ref<AbilityUnitGiftNode> giftNode;
    Refs<CardNode> cellNodeList;

    void describe(Fields& fields) override;
    void init(IStartUI* screen) override;
    void show() override;
    void hide() override;
    void tryTriggerAuto() override;

    AbilityUnitCacheData* abilityUnitCacheData() const;
    /// A piece that could be equipped, else an equipped one whose upgrade can be paid, else null.
    CardCacheData* checkHeroInfoPanelRedPoint() const;
    void addNode(CardCacheData* piece);
    void removeNode(CardNode* tile);

private:
    CardCacheData* pieceShownAs(const ISelectCardData* entry) const;
    Node* areaOf(const CardCacheData* piece) const;
    void DataOnUseStateChangeAction(CardCacheData* piece);
    void OnClickAction(ISelectCardData* entry);
};
