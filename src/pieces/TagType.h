#pragma once

#include "foundation/EnumNames.h"

/// What effects, triggers and relics select pieces by. A tag is one of the named families below or,
/// when positive, the id of one piece type. Where a config takes a tag, `none` means any piece.
enum class TagType : int {
    none = -9999,
    soldier = -9998,
    chest = -9997,
    pig = -9996,
    captain = -9995,
    shield = -9994,
    wolf = -9993,
    bear = -9992,
    drug = -9991,
    fatMan = -9990,
    ninja = -9989,
    cavalry = -9988,
    zomby = -9987,
    hamburger = -9986,
    charge = -9985,
    stormtroopers = -9984,
    sniper = -9983,
    worker = -9982,
    mage = -9981,
    slime = -9980,
    swordMan = -9979,
    christmasTree = -9978,
    santaClaus = -9977,
    Max = 0,
};

ENUM_NAMES(TagType, none, soldier, chest, pig, captain, shield, wolf, bear, drug, fatMan, ninja, cavalry, zomby,
           hamburger, charge, stormtroopers, sniper, worker, mage, slime, swordMan, christmasTree, santaClaus, Max)
