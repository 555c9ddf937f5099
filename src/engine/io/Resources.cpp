/*
 * Resolves names below the resources folder; read gives nothing for a name that would leave it.
 */
#include "engine/io/Resources.h"

#include "engine/io/Files.h"
#include "engine/io/Paths.h"

std::filesystem::path Resources::path(const std::string& name) {
    return Paths::resources() / name;
}

std::optional<std::string> Resources::read(const std::string& name) {
    return Paths::staysInside(name) ? Files::read(path(name)) : std::nullopt;
}
