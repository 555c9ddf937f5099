#pragma once

#include "ui/BaseUI.h"

class AbilityUnitActiveData;
class BattleCoinNode;
class ChapterData;
class CommonDialogNode;
class CustomUIDragObject;
class HealthBar;
class Image;
class NpcDialogData;

/// The window of a stop on the road: the region behind it, the hero's purse in its corner and, where its template
/// has them, their health, a character who speaks and a button for the bag. The template is built on
/// `Widgets/TripStage`.
class TripUI : public BaseUI {
public:
    Ref<Image> bg;
    Ref<BattleCoinNode> coinNode;
    /// Each of these may be missing.
    Ref<HealthBar> healthBar;
    Ref<CommonDialogNode> dialogNode;
    Ref<CustomUIDragObject> cardBtn;

    Ref<ChapterData> chapterData;

    void describe(Fields& fields) override;
    void update(float dt) override;
    /// Also leaves auto-play, if the window has joined it.
    void stop() override;

    AbilityUnitActiveData* heroActiveData() const;
    void clickCardBtnAction();

protected:
    /// For `start`: shows the run's region, purse and health, and wires the bag button.
    void setStage(ChapterData* run);
    /// Types the character's line, or for want of one the text with the key `stockLine`.
    void speak(const NpcDialogData* line, const std::string& stockLine);
    /// Takes the coins, or says that there are too few and takes none.
    bool tryPay(int price);
    /// The run that is being played.
    ChapterData* runningChapter() const;

private:
    void refreshHealthBar();
};
