#pragma once

#include "ui/CustomUIComponent.h"

class ChapterData;
class ChapterData_Endless;
class ChapterData_Hades;
class Template;

/// A bead for one layer of the current region.
class HadesStayCellNode : public CustomUIComponent {
public:
    enum class State { None, Complete, Current, Lock };

    Ref<Node> currentObj, bossObj, completeObj, lockObj;
    bool isBoss = false;

    void describe(Fields& fields) override;
    void start(bool boss) { isBoss = boss; }
    void setState(State state);
};

/// One region of the bar. That of the current region opens out into a bead for each layer.
class HadesProgressCellNode : public CustomUIComponent {
public:
    enum class State { None, Lock, Stay, Complete, Final };

    Ref<Template> stayCellTemplate;
    Ref<Node> finalObj, lockObj, completeObj, stayObj, stayTr;

    void describe(Fields& fields) override;
    void start(ChapterData* run);
    void stop() { setState(State::None); }

    State state() const { return _state; }
    void setCompleteState(State state);

private:
    void setState(State state);
    void addLayerCells();
    void ChapterDataOnCurrentTripChangeAction();

    State _state = State::None;
    Ref<ChapterData> chapterData;
    Refs<HadesStayCellNode> _cellNodes;
};

/// How far a run of four regions has come. In a run without end it hides itself.
class HadesProgressProgressNode : public CustomUIComponent {
public:
    Ref<Template> progressCellTemplate;

    void describe(Fields& fields) override;
    void start(ChapterData_Endless* run);
    void stop();

private:
    void ChapterDataOnCurrentTripChangeAction();

    Ref<ChapterData_Hades> chapterData;
    Refs<HadesProgressCellNode> _cellNodes;
};
