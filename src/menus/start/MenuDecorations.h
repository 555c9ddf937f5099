#pragma once

#include "ui/CommonBtn.h"

class Button;
class EnemyRegionCacheData;

class StartUIBtn : public CommonBtn {};

/// The picture of a region on the main menu, with a trophy for each of its enemies that has been beaten.
class StartUIEnemyRegionNode : public CustomUIComponent {
public:
    struct EnemyIconParameter {
        int id = 0;
        Ref<Image> icon;

        void describe(Fields& fields);
    };

    int id = 0;
    Refs<Image> imgList;
    std::vector<EnemyIconParameter> enemyIconParameters;
    Ref<EnemyRegionCacheData> regionData;

    void describe(Fields& fields) override;
    void start(EnemyRegionCacheData* region);
};

/// The game's title, with one picture for each language.
class TitlePanel : public CustomUIComponent {
public:
    Ref<Node> enObj, jpObj, cnObj, cnTwObj, germanObj;

    void describe(Fields& fields) override;
    void start();
};

/// A link to a players' group, meant either for those who play in Simplified Chinese or for everyone else.
class UrlBtn : public CustomUIDragObject {
public:
    Ref<Button> btn;
    std::string url;
    bool isChina = false;

    void describe(Fields& fields) override;
    void start();

private:
    void clickBtnAction();
};
