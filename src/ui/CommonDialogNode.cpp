#include "ui/CommonDialogNode.h"

#include "engine/draw/Text.h"
#include "engine/input/UIInputModule.h"
#include "engine/scene/Fields.h"
#include "foundation/StringConvert.h"
#include "root/GameCtrl.h"

namespace {

/// The click that asked for a line must not skip it too.
constexpr float SkipGrace = 0.1f;
/// A Chinese character says far more than a letter, so it takes longer.
constexpr float LetterDelay = 0.01f;
constexpr float WideCharacterDelay = 0.05f;
constexpr unsigned char FirstWideCode = 127;

} // namespace

void CommonDialogNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("text", text);
}

void CommonDialogNode::start(bool skippable) {
    canSkipByClick = skippable;
    targetDialog.clear();
    skipDialog();
}

void CommonDialogNode::refresh(const std::string& line) {
    skipDialog();
    dialog.clear();
    targetDialog = line;
    typingDelay = 0;
    if (line.empty())
        text->text.clear();
    else
        setDialogState(DialogState::Typing);
}

void CommonDialogNode::setDialogState(DialogState state) {
    if (std::exchange(_dialogState, state) == state)
        return;
    if (isTyping()) {
        delay = currentDelay = 0;
        onEnterTypingAction();
    } else {
        dialog += std::exchange(targetDialog, {});
        text->text = dialog;
        onLeaveTypingAction();
    }
}

void CommonDialogNode::update(float dt) {
    typingDelay += dt;
    if (!isTyping())
        return;
    if (typingDelay > SkipGrace && canSkipByClick && GameCtrl::instance->uiInputModule->leftClickReleasedThisFrame()) {
        skipDialog();
        return;
    }
    currentDelay += dt;
    if (currentDelay >= delay) {
        currentDelay = 0;
        typeNextCharacter();
    }
}

void CommonDialogNode::typeNextCharacter() {
    const std::string next = StringConvert::firstCharacters(targetDialog, 1);
    dialog += next;
    targetDialog.erase(0, next.size());
    if (targetDialog.empty()) {
        skipDialog();
        return;
    }
    // The rest is there but unseen, so that words do not jump to the next line as they grow.
    text->text = dialog + "<color=#FFFFFF00>" + targetDialog + "</color>";
    delay = static_cast<unsigned char>(targetDialog.front()) < FirstWideCode ? LetterDelay : WideCharacterDelay;
}
