#pragma once

#include "engine/core/Callback.h"
#include "ui/CustomUIComponent.h"

#include <string>

class Button;
class Text;

/// A button that plays a rewarded advert and reports how it went.
class AdsCommonBtn : public CustomUIComponent {
public:
    Ref<Button> btn;
    Ref<Text> descLabel;
    /// Raised before and after each advert, always as a pair.
    Event<> enterAdsAction, leaveAdsAction;

    void describe(Fields& fields) override;

    void start(EducationNode* gameRoot, const std::string& scene, const std::string& desc, Callback<> successAction,
               Callback<> failAction = {});
    void stop();
    void refreshDesc(const std::string& desc);

private:
    void onClickConfirmAction();
    void finish(const Callback<>& action);

    Handle<EducationNode> gameRoot;
    std::string scene;
    Callback<> successAction, failAction;
};
