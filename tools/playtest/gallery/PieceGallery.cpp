#include "playtest/Gallery.h"

GalleryEntries pieceGallery() {
    return {};
}
