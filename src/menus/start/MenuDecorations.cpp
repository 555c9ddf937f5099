/*
 * Sets up three small pieces of the start menu: a region picture with trophies, the title, and a
 * link button. Each start() reads the current state once and shows or hides nodes by it, so a
 * newly beaten enemy or a change of language appears only after the next start().
 */
#include "menus/start/MenuDecorations.h"

#include "data/LocalizationHandler.h"
#include "engine/draw/Image.h"
#include "engine/platform/Application.h"
#include "engine/scene/Fields.h"
#include "engine/widgets/Button.h"
#include "progression/SimpleCacheData.h"
#include "root/EducationData.h"

void StartUIEnemyRegionNode::EnemyIconParameter::describe(Fields& fields) {
    fields("id", id);
    fields("icon", icon);
}

void StartUIEnemyRegionNode::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("id", id);
    fields("imgList", imgList);
    fields.optional("enemyIconParameters", enemyIconParameters);
}

void StartUIEnemyRegionNode::start(EnemyRegionCacheData* region) {
    regionData = region;
    node->setActive(true);
    for (Image* image : imgList)
        image->color = Color{};
    for (const auto& trophy : enemyIconParameters) {
        const EnemyCacheData* enemy = mainData()->simpleCacheData()->enemyCacheDatas.get(trophy.id);
        // An id without an entry gives null, and its trophy is hidden just like that of an enemy
        // not yet beaten.
        trophy.icon->node->setActive(enemy && enemy->isComplete());
    }
}

void TitlePanel::describe(Fields& fields) {
    CustomUIComponent::describe(fields);
    fields("enObj", enObj);
    fields("jpObj", jpObj);
    fields("cnObj", cnObj);
    fields("cnTwObj", cnTwObj);
    fields("germanObj", germanObj);
}

void TitlePanel::start() {
    const SystemLanguage language = LocalizationHandler::currentLang();
    // Each picture is set either way, so a repeated start() also hides the one for the former
    // language.
    enObj->setActive(language == SystemLanguage::English);
    jpObj->setActive(language == SystemLanguage::Japanese);
    cnObj->setActive(language == SystemLanguage::ChineseSimplified);
    cnTwObj->setActive(language == SystemLanguage::ChineseTraditional);
    germanObj->setActive(language == SystemLanguage::German);
}

void UrlBtn::describe(Fields& fields) {
    CustomUIDragObject::describe(fields);
    fields("btn", btn);
    fields.optional("url", url);
    fields.optional("isChina", isChina);
}

void UrlBtn::start() {
    listen(btn->onClick, &UrlBtn::clickBtnAction);
    // Shows the button when both sides agree: a link with isChina set appears in Simplified
    // Chinese only, and one without it in any other language.
    node->setActive(isChina == (LocalizationHandler::currentLang() == SystemLanguage::ChineseSimplified));
}

void UrlBtn::clickBtnAction() {
    if (!url.empty())
        Application::openUrl(url);
}
