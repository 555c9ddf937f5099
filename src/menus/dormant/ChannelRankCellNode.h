#pragma once

#include "ui/CustomUIComponent.h"

#include <string>

class ChapterRecordDataDownLoadObject;
class CommonBtn;
class Image;
class PlayerRankData;
class Text;

/// One player on the leaderboard, with a button that fetches their run and then shows it.
class ChannelRankCellNode : public CustomUIComponent {
public:
    Ref<Image> bg, icon;
    Ref<Text> nameLabel, rankLabel;
    /// The four looks of that button. At most one shows.
    Ref<CommonBtn> downLoadBtn, downLoadingBtn, viewBtn, errorBtn;
    Ref<PlayerRankData> playerRankData;
    Ref<ChapterRecordDataDownLoadObject> downLoadObject;

    void describe(Fields& fields) override;
    /// The background takes the colour of the piece level `index`.
    void start(int index);
    void stop();

    void setPlayerRankData(PlayerRankData* row);
    void refreshView();

private:
    void refreshAvatar();
    void onAvatarArrived(const std::string& address);
    void clickDownLoadBtnAction();
    void clickViewBtnAction();
};
