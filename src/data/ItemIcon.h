/*
 * Maps resources and fight values to sprite names, so that code refers to a constant and not to a
 * literal. Different constants may share a picture, so a sprite name does not lead back to one
 * constant. These are plain character pointers: comparing two with == compares addresses, not
 * texts.
 */
#pragma once

/// The sprite names of the resources and of the temporary values of a fight.
struct ItemIcon {
    static constexpr const char* Atk = "atkIcon";
    static constexpr const char* MaxHealth = "healthIcon";
    static constexpr const char* Defence = "shieldIcon";
    static constexpr const char* Food = "foodIcon";
    static constexpr const char* Coin = "coinIcon";
    static constexpr const char* Energy = "energyIcon";
    static constexpr const char* Talent = "talentIcon";
    static constexpr const char* Armor = "armorIcon";
    static constexpr const char* Gift = "giftIcon";
    static constexpr const char* GiftCardIcon = "giftCardIcon";
    static constexpr const char* CureHealth = "cureHealthIcon";
    // Shares its picture with CardHealth; a new name here leaves that one as it was.
    static constexpr const char* CureHealth2 = "cureIcon";
    static constexpr const char* CardHealth = "cureIcon";
    static constexpr const char* TempHealth = "tempHealthIcon";
    static constexpr const char* HealthMaxTemp = "healthMaxTemp";
    static constexpr const char* Rubbish = "rubbishIcon";
    // The same picture as ReduceAtkTemp, whereas the two constants for added attack have different
    // ones.
    static constexpr const char* ReduceAtkRateTemp = "reduceAtkIcon";
    static constexpr const char* AddAtkTemp = "addAtkIcon";
    static constexpr const char* ReduceAtkTemp = "reduceAtkIcon";
    static constexpr const char* AddAtkRateTemp = "addAtkRateTemp";
    static constexpr const char* AddHurtRateTemp = "addHurtRateTemp";
    static constexpr const char* ReduceHurtRateTemp = "reduceHurtRateTemp";
    static constexpr const char* Dodge = "dodgeIcon";
};
