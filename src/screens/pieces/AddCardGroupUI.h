#pragma once

#include "ui/BaseUI.h"
#include "ui/CustomUIComponent.h"
#include "ui/IAutoAct.h"
#include "units/AbilityUnitActiveData.h"

class AddCardGroupCellNode;
class CommonBtn;
class Image;
class ISelectDataPageNode;
class Template;
class Text;

struct AddCardGroupUIData : IUIData {
    explicit AddCardGroupUIData(AbilityUnitActiveData* activeData) : activeData(activeData) {}

    Ref<AbilityUnitActiveData> activeData;
};

/// Offers card groups that the run does not deal yet. The pieces of the one that is picked join its deal pool.
class AddCardGroupUI : public BaseUI, public IAutoAct {
public:
    static constexpr int MostGroups = 6;

    Ref<Text> titleLabel;
    Ref<Node> tr;
    Ref<Template> cell;
    Ref<CommonBtn> cancelBtn;

    Refs<AddCardGroupCellNode> cellNodeList;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
    void tryTriggerAuto() override;

private:
    Refs<CardGroupData> drawGroups() const;
    void pick(CardGroupData* group);

    Ref<AbilityUnitActiveData> activeData;
};

/// One group on offer, with its main pieces.
class AddCardGroupCellNode : public CustomUIComponent {
public:
    Ref<Image> bg;
    Ref<Text> nameLabel;
    Ref<ISelectDataPageNode> pageNode;
    Ref<CommonBtn> confirmBtn;

    Handle<AddCardGroupUI> ui;
    Ref<CardGroupData> groupData;
    Event<CardGroupData*> onSelectCardGroupAction;

    void describe(Fields& fields) override;
    void start(AddCardGroupUI* window, CardGroupData* group);
    void stop();
};
