# For the commands in the root, which read this file: installs what is missing, configures and builds.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

fail() {
    printf '%s\n' "$@" >&2
    exit 1
}

install_packages() {
    local packages=$1 wanted installed missing as_root=
    wanted=$(awk '/^[^#]/ {print $1}' "$packages" | sort)
    # shellcheck disable=SC2086
    installed=$(dpkg-query -W -f '${db:Status-Status} ${binary:Package}\n' $wanted 2>/dev/null |
        awk -v own=":$(dpkg --print-architecture)\$" '$1 == "installed" {sub(own, ""); print $2}' | sort)
    missing=$(comm -23 <(echo "$wanted") <(echo "$installed") | tr '\n' ' ')
    [ -n "$missing" ] || return 0

    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || fail "These packages are missing: $missing" "Install them as root: apt-get install $missing"
        as_root=sudo
    fi
    echo "Installing $missing"
    case $missing in *:i386*) $as_root dpkg --add-architecture i386 ;; esac
    $as_root apt-get update -q && $as_root env DEBIAN_FRONTEND=noninteractive \
        apt-get install -q -y --no-install-recommends $missing || fail "These packages could not be installed: $missing"
}

# Without apt: names what can't be found.
find_packages() {
    local packages=$1 package mark missing=()
    while read -r package mark; do
        case $package in '#'* | '') continue ;; esac
        [ "$mark" = - ] || command -v "$mark" >/dev/null || pkg-config --exists "$mark" 2>/dev/null || missing+=("$package")
    done <"$packages"
    [ ${#missing[@]} = 0 ] || fail "Missing here, by their names in Debian: ${missing[*]}"
}

# need LIST: sees to the packages that this file of cmake/ names.
need() {
    if command -v apt-get >/dev/null && command -v dpkg-query >/dev/null; then
        install_packages "$root/cmake/$1"
    else
        find_packages "$root/cmake/$1"
    fi
}

# build PRESET TARGET...
build() {
    local preset=$1 folder=$root/build/$1
    shift
    need packages.txt
    case $preset in sanitize | fuzz) need packages-clang.txt ;; esac
    [ -f "$folder/build.ninja" ] || (cd "$root" && cmake --preset "$preset") || fail "The build could not be set up."
    cmake --build "$folder" --target "$@" || fail "The build failed."
}
