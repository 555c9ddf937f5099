/*
 * Fills in the facts known when a hit is made; the final and critical values, tags and repeat keep
 * their defaults.
 */
#include "units/UnitHurtParameters.h"

#include "board/CardUnit.h"
#include "units/Unit.h"

UnitHurtParameters::UnitHurtParameters(float count, Unit* source, Unit* target, CardUnit* sourceCard, bool isCritical,
                                       bool ignoreTempHp)
    : sourceCard(sourceCard), source(source), target(target), count(count), isCritical(isCritical),
      ignoreTempHp(ignoreTempHp) {}
