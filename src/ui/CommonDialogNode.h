#pragma once

#include "ui/CustomUIComponent.h"

#include <string>

class Text;

/// A text that types itself out. Its owner starts, steps and stops it.
class CommonDialogNode : public CustomUIComponent {
public:
    enum class DialogState { None = 0, Typing = 1 };

    Ref<Text> text;
    Event<> onEnterTypingAction, onLeaveTypingAction;
    bool canSkipByClick = false;

    void describe(Fields& fields) override;

    void start(bool canSkipByClick);
    /// Begins typing `line`. An empty line clears the label.
    void refresh(const std::string& line);
    void update(float dt);
    /// Both show the whole text at once.
    void stop() { skipDialog(); }
    void skipDialog() { setDialogState(DialogState::None); }

    bool isTyping() const { return _dialogState == DialogState::Typing; }
    DialogState dialogState() const { return _dialogState; }
    void setDialogState(DialogState state);

private:
    void typeNextCharacter();

    DialogState _dialogState = DialogState::None;
    /// The text shown so far, and the text still to come.
    std::string dialog, targetDialog;
    /// Seconds before the next character, since the last one, and since `refresh`.
    float delay = 0, currentDelay = 0, typingDelay = 0;
};
