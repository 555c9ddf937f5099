#pragma once

#include "data/ISelectCardData.h"
#include "engine/core/Math.h"
#include "ui/CustomUIDragObject.h"

class CardNode;
class CommonBtn;
class Image;
class ShowBattlePackageUI;

/// One slot of the bag, with the buttons that throw away, lock and unlock what lies in it.
class PackageGridNode : public CustomUIComponent {
public:
    static constexpr Color EmptyColor{1, 1, 1, 0};

    Ref<Image> bg;
    Ref<CardNode> cardNode;
    Ref<CommonBtn> deleteBtn, lockBtn, unlockBtn;
    /// Images that take clicks only where they are not transparent.
    Refs<Image> imgList;

    Ref<ISelectCardData> cardData;
    bool isPointerEnter = false;
    Event<PackageGridNode*> onClickDeleteAction;

    void describe(Fields& fields) override;
    void start();
    void stop();
    void setCardData(ISelectCardData* data);
    void refreshDeleteBtnView();

private:
    void unbindEntry();
    void bindEntry();
    void setLocked(bool locked);
    void setPointerEnter(bool inside);
    void clickDeleteBtnAction();
    void LockBtnOnClickAction();
    void UnlockBtnOnClickAction();
    void CardNodeOnPointerEnterAction();
    void CardNodeOnPointerExitAction(const PointerData& pointer);

    /// A finger cannot hover, so a tile that was tapped keeps its buttons.
    bool wasTapped = false;
};

/// The dot that stands for one page of the bag.
class BagPageCellNode : public CustomUIDragObject {
public:
    Ref<Node> selectObj, unSelectObj;
    Handle<ShowBattlePackageUI> ui;
    int page = 0;

    void describe(Fields& fields) override;
    void start(ShowBattlePackageUI* ui, int page);
    void setSelectState(bool value);
    void OnPointerClick(PointerData& pointer) override;
};

/// The bin, as an entry.
class BagRubbishData final : public Object, public ISelectCardData {
public:
    Sprite* iconSprite() const override;
    Sprite* bgSprite() const override;
    std::string selectName() const override;
    std::string selectDesc() const override;
    UnitParameterType costType() const override { return UnitParameterType::Coin; }
};
