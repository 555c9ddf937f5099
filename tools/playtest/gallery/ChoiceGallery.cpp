#include "playtest/Gallery.h"

GalleryEntries choiceGallery() {
    return {};
}
