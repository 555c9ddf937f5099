#include "playtest/Gallery.h"

GalleryEntries recordsGallery() {
    return {};
}
