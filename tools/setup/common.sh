# Shared by ./play and ./test, which source it from the root of the repository.

# install_missing [test]: installs the Debian packages and icon sets that are not there yet.
install_missing() {
    local last='/^\[test\]/' missing=() package sudo=()
    [ "${1:-}" = test ] && last='$'
    for package in $(sed -n "1,${last}p" tools/setup/packages.txt | grep -v '^[#[]'); do
        dpkg-query -W -f '${Status}\n' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
    done
    # Other builds of Node.js bring their own npm, which Debian's would conflict with.
    command -v npm >/dev/null || missing+=(npm)

    if [ ${#missing[@]} -gt 0 ]; then
        echo "Installing what is missing: ${missing[*]}"
        [ "$(id -u)" -eq 0 ] || sudo=(sudo)
        "${sudo[@]}" apt-get update -qq
        "${sudo[@]}" env DEBIAN_FRONTEND=noninteractive \
            apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
    fi

    if [ ! tools/assets/node_modules/.package-lock.json -nt tools/assets/package-lock.json ]; then
        echo "Installing the icon sets"
        (cd tools/assets && npm ci --silent --no-audit --no-fund)
    fi
}

# build <preset> [<target>...]: builds the targets, or everything. On CI, warnings are errors.
build() {
    local preset=$1 werror=OFF
    shift
    [ "${CI:-}" = true ] && werror=ON
    if [ ! -f "build/$preset/build.ninja" ] || ! grep -qx "TRIFOLD_WERROR:BOOL=$werror" "build/$preset/CMakeCache.txt"; then
        cmake --preset "$preset" -DTRIFOLD_WERROR=$werror --log-level=WARNING >/dev/null
    fi
    cmake --build --preset "$preset" --target "${@:-all}"
}
