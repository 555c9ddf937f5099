/*
 * Reads assets out of archives mounted through PhysFS. `open` hands out one shared object per
 * archive, and when its last holder lets go the destructor unmounts the file. Each mount gets a
 * folder of its own, so equal names in two archives do not collide.
 */
#include "engine/io/Bundle.h"

#include "engine/io/Files.h"

#include <physfs.h>

#include <algorithm>
#include <map>

std::shared_ptr<Bundle> Bundle::open(const std::filesystem::path& file) {
    // The archive library mounts a file only once, so everyone who opens it shares that mount.
    static std::map<std::string, std::weak_ptr<Bundle>> mounted;
    static int mountCount = 0;

    if (!Files::exists(file) || (!PHYSFS_isInit() && !PHYSFS_init(nullptr)))
        return nullptr;
    // The key is an absolute, normalised path, so `a/../b.zip` and `b.zip` find the same mount.
    const std::string archive = std::filesystem::absolute(file).lexically_normal();
    // Weak pointers keep the table from holding archives open. An expired entry yields null here
    // and is replaced below by a new mount.
    if (auto existing = mounted[archive].lock())
        return existing;

    const std::string mountPoint = "/bundle" + std::to_string(++mountCount) + "/";
    if (!PHYSFS_mount(archive.c_str(), mountPoint.c_str(), 1))
        return nullptr;
    std::shared_ptr<Bundle> bundle(new Bundle(archive, mountPoint));
    mounted[archive] = bundle;
    return bundle;
}

Bundle::Bundle(std::string archive, std::string mountPoint)
    : _archive(std::move(archive)), _mountPoint(std::move(mountPoint)) {}

Bundle::~Bundle() {
    // Must be the same string that was given to the mount, as PhysFS finds the archive by it.
    PHYSFS_unmount(_archive.c_str());
}

bool Bundle::contains(const std::string& fileName) const {
    return PHYSFS_exists((_mountPoint + fileName).c_str());
}

std::optional<std::string> Bundle::read(const std::string& fileName) const {
    const std::unique_ptr<PHYSFS_File, decltype(&PHYSFS_close)> file(PHYSFS_openRead((_mountPoint + fileName).c_str()),
                                                                     &PHYSFS_close);
    // -1 stands for a file that did not open as well as for an unknown length.
    const PHYSFS_sint64 size = file ? PHYSFS_fileLength(file.get()) : -1;
    if (size < 0)
        return std::nullopt;
    std::string bytes(size, '\0');
    if (PHYSFS_readBytes(file.get(), bytes.data(), bytes.size()) != size)
        return std::nullopt;
    return bytes;
}

std::vector<std::string> Bundle::fileNames() const {
    std::vector<std::string> names;
    // It captures nothing, so it converts to the C callback PhysFS wants; the list travels through
    // the data pointer.
    const auto collect = [](void* list, const char*, const char* name) {
        static_cast<std::vector<std::string>*>(list)->emplace_back(name);
        return PHYSFS_ENUM_OK;
    };
    PHYSFS_enumerate(_mountPoint.c_str(), collect, &names);
    std::ranges::sort(names);
    return names;
}
