#include "playtest/Gallery.h"

GalleryEntries systemGallery() {
    return {};
}
