#pragma once

#include "screens/widgets/TipState.h"
#include "ui/BaseUI.h"

#include <vector>

class Button;
class ChannelRankCellNode;
class CommonBtn;
class CustomUIDragObject;
class PlayerRankData;
class Text;

/// The online leaderboard in pages, as it stood when the window opened.
class ChannalRankUI : public BaseUI {
public:
    /// Top first; their number is the page size.
    Refs<ChannelRankCellNode> cellNodeList;
    Ref<CustomUIDragObject> leftPageBtn, rightPageBtn;
    Ref<Text> titleLabel, pageLabel;
    Ref<CommonBtn> closeBtn;
    Ref<Button> fullBtn;
    /// Tells, under the pointer, how long an entry is kept.
    Ref<CustomUIDragObject> remindNode;

    /// The pages.
    std::vector<Refs<PlayerRankData>> rankDataList;

    void describe(Fields& fields) override;
    void start(IUIData* uiData) override;
    void stop() override;

    int currentPage() const { return _currentPage; }
    void setCurrentPage(int page);

private:
    int _currentPage = -1;
    TipState tipState = TipState::None;
};
