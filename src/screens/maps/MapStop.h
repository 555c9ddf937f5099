#pragma once

#include "engine/core/OrderedMap.h"
#include "ui/CustomUIDragObject.h"

class Template;
class Text;
class TripData;

/// One trip on a run's map: its picture and name, and the lines that lead on from it.
class MapStop : public CustomUIDragObject {
public:
    Ref<Image> nodeBg, icon, mask;
    Ref<Text> nameLabel;
    /// Where lines start and end.
    Ref<Node> lineRootTr;
    Ref<Template> lineTemplate;
    Ref<TripData> tripData;
    /// Lines only lead onwards, so no stop ever owns itself through them.
    OrderedMap<Ref<MapStop>, Ref<Node>> nextNodeLines;

    void describe(Fields& fields) override;
    virtual void stop();

protected:
    void showTrip(TripData* trip);
    /// Returns the new line, or null when there already is one to `next`.
    Node* addLine(MapStop* next, Node* linePanel);
    void layLines();
    /// Grows under the pointer, and shrinks back.
    void swell(bool hovered);
};
