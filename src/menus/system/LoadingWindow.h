#pragma once

#include "ui/BaseUI.h"

class Button;
class Image;
class Text;

/// The start-up screen. The application controller writes the running step and the progress into it.
class LoadingWindow : public BaseUI {
public:
    Ref<Text> descLabel, loadingRemindLabel;
    Ref<Image> barImg;
    /// One of these is shown, at random.
    Refs<Node> heroAniList;
    /// Covers the screen; the login step listens to it after a failure.
    Ref<Button> fullBtn;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
};
