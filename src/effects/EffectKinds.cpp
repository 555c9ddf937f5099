/*
 * Turns a config's type name into the matching effect object, through a table filled from the .def
 * list on the first call.
 */
#include "effects/EffectKinds.h"

#include "board/CardActObject_Atk.h"
#include "board/CardActObject_Fire.h"
#include "engine/core/ClassTable.h"

Ref<CardBaseActObject> CardBaseActObject::makeKind(CardUnit* piece, CardActionData* data, CardData* source) {
    using Table = ClassTable<CardBaseActObject, CardUnit*, CardActionData*, CardData*>;
    static const Table table{
#define KIND(Kind) Table::row<CardActObject_##Kind>("CardActObject_" #Kind),
#include "pieces/EffectKinds.def"
#undef KIND
    };
    // A type of "Move" looks up "CardActObject_Move".
    return table.make("CardActObject_" + data->config->type, piece, data, source);
}
