#include "playtest/Gallery.h"

GalleryEntries startMenuGallery() {
    return {};
}
