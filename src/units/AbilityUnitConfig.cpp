/*
 * Fills one unit kind from its parameter dictionary and derives the shown name and the outline
 * material from the stored values. The unit's own acts are built one record at a time, in the
 * order of the source list, each inside its own tryReadConfigEntry call. The outline width read
 * here later decides which material outlineMaterial hands out.
 */
#include "units/AbilityUnitConfig.h"

#include "data/LocalizedUtils.h"
#include "engine/draw/Material.h"
#include "engine/figure/Figure.h"
#include "units/AbilityUnitActConfig.h"
#include "units/SkeletalAnimationLoader.h"

void AbilityUnitConfig::initializeByParameters(const Dictionary& parameters) {
    using namespace DictionaryConvert;
    outLinePixel = intValue(parameters, "outLinePixel", StandardOutLinePixel);
    name = stringValue(parameters, "name");
    hp = floatValue(parameters, "hp");
    atk = floatValue(parameters, "atk");
    url = stringValue(parameters, "url");
    isBoss = boolValue(parameters, "isBoss");
    for (const Value& element : listValue(parameters, "act")) {
        const Dictionary record = element.dictionary();
        if (!record)
            continue;
        // The push comes last, so an act whose initialize throws never enters the list.
        tryReadConfigEntry(std::to_string(id), [&] {
            const auto act = AbilityUnitActConfig::makeOfKind(record);
            act->initialize(record);
            actConfigList.push_back(act);
        });
    }
}

std::string AbilityUnitConfig::localizedName() const {
    return LocalizedUtils::StringForKey(name);
}

Ref<Material> AbilityUnitConfig::outlineMaterial() const {
    Material* standard = SkeletalAnimationLoader::OutLineMaterialBy8Pixel();
    if (outLinePixel == StandardOutLinePixel)
        return standard;
    // The width goes onto a copy, so the material returned for the standard width of 8 keeps its
    // own value. A width of 12 gives a copy set to 12.0.
    Ref<Material> own = standard->copy();
    own->setFloat(Figure::OutlineWidth, static_cast<float>(outLinePixel));
    return own;
}
