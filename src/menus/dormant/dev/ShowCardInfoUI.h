#pragma once

#include "ui/BaseUI.h"

class CommonBtn;
class ISelectCardData;
class SelectCardNode;

struct ShowCardInfoUIData : IUIData {
    explicit ShowCardInfoUIData(ISelectCardData* entry);

    Ref<ISelectCardData> cardData;
};

/// One entry on its card, above a button that confirms and closes.
class ShowCardInfoUI : public BaseUI {
public:
    Ref<SelectCardNode> selectCardNode;
    Ref<CommonBtn> commonBtn;
    Ref<ISelectCardData> cardData;
    Event<> onClickConfirmBtnAction;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;
};
