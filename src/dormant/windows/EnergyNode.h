#pragma once

#include "ui/CustomUIComponent.h"

class Button;
class EnergyAddData;
class EnergyData;
class Text;

/// The energy, the time until its next point and the button for an advert refill. It shows only while adverts are on.
class EnergyNode : public CustomUIComponent {
public:
    Ref<Text> countLabel, timeLabel;
    Ref<Button> addBtn;

    void describe(Fields& fields) override;
    void start();
    void stop() { unlistenAll(); }
    void refreshView();

    EnergyData* energyData() const;
    EnergyAddData* addData() const;

private:
    void clickAddBtnAction();
};
