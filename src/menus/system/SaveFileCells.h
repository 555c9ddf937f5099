#pragma once

#include "data/ISelectCardData.h"
#include "ui/CustomUIComponent.h"

#include <string>

class CommonBtn;
class SaveFileUI;
class SelectCardNode;

/// The card of one save slot. Selecting it shows its Use and Delete buttons.
class SaveFileCellNode : public CustomUIComponent {
public:
    struct SaveFileData : Object, ISelectCardData {
        std::string fileName;
        /// The place among the slots, from 1.
        int index = 0;
        int battleCount = 0;
        /// In seconds.
        int playTime = 0;
        bool isUsing = false;

        Sprite* iconSprite() const override;
        Sprite* bgSprite() const override;
        std::string selectName() const override;
        std::string selectDesc() const override;
        std::string otherDesc() const override;
    };

    Ref<SelectCardNode> cardNode;
    Ref<Node> selectObj, btnPanel;
    Ref<CommonBtn> useBtn, deleteBtn;
    Ref<SaveFileData> data;

    void describe(Fields& fields) override;
    void start(SaveFileUI* window, SaveFileData* slot);
    void stop();

private:
    void UiOnCurrentSelectFileChangeAction();
    void CardNodeOnClickConfirmAction();
    void onClickUseBtnAction();
    void onClickDeleteBtnAction();

    Handle<SaveFileUI> ui;
};

/// The card that starts a new slot.
class NewSaveFileCellNode : public CustomUIComponent {
public:
    struct NewSaveFileCellNodeData : Object, ISelectCardData {
        Sprite* iconSprite() const override;
        Sprite* bgSprite() const override;
        std::string selectName() const override;
        std::string selectDesc() const override;
    };

    Ref<SelectCardNode> cardNode;
    Event<> onClickAction;

    void describe(Fields& fields) override;
    void start();
    void stop();

private:
    void CardNodeOnClickConfirmAction();
};

/// Stands in a place that no slot has taken yet.
class EmptySaveFileCellNode : public CustomUIComponent {};
