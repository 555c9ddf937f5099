/*
 * Declares a window showing one player's run, together with the parameter object that brings the
 * player and the run to its start method.
 */
#pragma once

#include "ui/BaseUI.h"

class Button;
class ChapterRecordData;
class CommonBtn;
class Image;
class ISelectDataPageNode;
class PlayerRankData;
class Text;

// Whoever opens the window must supply both refs non-null, because start dereferences them
// unchecked once it has recognised this type.
struct ChannalRankDetailDataUIData : IUIData {
    ChannalRankDetailDataUIData(Ref<PlayerRankData> player, Ref<ChapterRecordData> run)
        : rankData(std::move(player)), recordData(std::move(run)) {}

    Ref<PlayerRankData> rankData;
    Ref<ChapterRecordData> recordData;
};

/// The run that put a player on the leaderboard: its pieces and its relics.
class ChannalRankDetailDataUI : public BaseUI {
public:
    Ref<CommonBtn> closeBtn;
    Ref<Button> fullBtn;
    Ref<Text> titleLabel, nameLabel, stageLabel, cardLabel, relicLabel;
    Ref<Image> icon;
    Ref<ISelectDataPageNode> cardPageNode, relicPageNode;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;

private:
    void showRun(const PlayerRankData& player, const ChapterRecordData& run);
};
