#include "playtest/Gallery.h"

GalleryEntries mapGallery() {
    return {};
}
