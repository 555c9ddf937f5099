#include "playtest/Gallery.h"

GalleryEntries battleGallery() {
    return {};
}
