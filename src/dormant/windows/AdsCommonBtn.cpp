/*
 * Turns a click into a request for an advert and passes the outcome to the callbacks given to
 * start(). The enter and leave events bracket the request, so an owner can pause itself meanwhile.
 */
#include "dormant/windows/AdsCommonBtn.h"

#include "engine/draw/Text.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "root/EducationNode.h"

void AdsCommonBtn::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("btn", btn);
    fields("descLabel", descLabel);
}

void AdsCommonBtn::start(EducationNode* root, const std::string& place, const std::string& desc, Callback<> onSuccess,
                         Callback<> onFail) {
    gameRoot = root;
    scene = place;
    successAction = std::move(onSuccess);
    failAction = std::move(onFail);
    refreshDesc(desc);
    // Starting again without a stop would otherwise leave two click handlers and request two
    // adverts per click.
    unlistenAll();
    listen(btn->onClick, &AdsCommonBtn::onClickConfirmAction);
}

void AdsCommonBtn::stop() {
    unlistenAll();
    successAction = failAction = nullptr;
    enterAdsAction.clear();
    leaveAdsAction.clear();
}

void AdsCommonBtn::refreshDesc(const std::string& desc) {
    descLabel->text = desc;
}

void AdsCommonBtn::onClickConfirmAction() {
    enterAdsAction();
    const bool accepted = gameRoot->tryPlayAd(scene, whileAlive(this, [this] { finish(successAction); }),
                                              whileAlive(this, [this] { finish(failAction); }));
    // A refused request is closed off here, an accepted one in finish().
    if (!accepted)
        leaveAdsAction();
}

// The outcome runs first, so the owner still counts as being in an advert while it handles it.
void AdsCommonBtn::finish(const Callback<>& action) {
    action();
    leaveAdsAction();
}
