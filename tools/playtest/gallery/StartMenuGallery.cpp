#include "playtest/Gallery.h"

#include "data/EducationData.h"
#include "playtest/Staging.h"
#include "progression/CapabilityData.h"
#include "progression/CapabilityDataRoot.h"

namespace {

void openVeteranMenu(Driver& driver) {
    Staging::meetEverything();
    EducationData::Instance()->addTalet(EducationData::Instance()->heroCacheData(), 24);
    Staging::openMenu(driver);
    driver.wait(8); // for the toasts of the achievements to pass
}

void openTalents(Driver& driver) {
    EducationData* data = EducationData::Instance();
    data->addTalet(data->heroCacheData(), 24);
    for (const int id : {1, 3, 6})
        data->tryCompleteCapabilityData(data->heroCacheData(), data->capabilityDataRoot()->datas.get(id));
    Staging::openMenu(driver);
    driver.click("talentBtn");
}

} // namespace

GalleryEntries startMenuGallery() {
    return {
        {"StartUI2", openVeteranMenu},
        {"StartUI2-new", Staging::openMenu},
        {"StartUI2-talents", openTalents},
    };
}
