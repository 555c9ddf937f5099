/*
 * Enters the drawing components in the table it is given, each under a text name that is the same
 * as its class name.
 */
#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/CanvasGroup.h"
#include "engine/draw/Image.h"
#include "engine/draw/RectMask.h"
#include "engine/draw/Text.h"
#include "engine/scene/EngineComponents.h"

void addDrawComponents(ComponentTable& table) {
    table.add<Camera>("Camera");
    table.add<Canvas>("Canvas");
    table.add<CanvasGroup>("CanvasGroup");
    table.add<CanvasScaler>("CanvasScaler");
    table.add<Image>("Image");
    table.add<RectMask>("RectMask");
    table.add<Text>("Text");
}
