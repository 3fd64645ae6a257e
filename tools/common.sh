# Shared by ./play, ./test and ./bench: what a fresh machine needs, and how the game is published.
set -eu
root=$(cd "$(dirname "$0")" && pwd)
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_CLI_UI_LANGUAGE=en
# The game's server is on this machine. Tests and benchmarks would look for it behind the system's proxy.
export no_proxy="127.0.0.1,localhost,${no_proxy:-${NO_PROXY:-}}"
# Software drawing gives its frame memory back to the system and takes it again each frame unless told not to.
export MALLOC_TRIM_THRESHOLD_=1073741824 MALLOC_MMAP_THRESHOLD_=1073741824 MALLOC_TOP_PAD_=67108864
# The C library never gives back the free end of any arena but the first, so with several the game grows from match to match.
export MALLOC_ARENA_MAX=1
# A page of pictures takes 16 MB. In small pieces the system needs some 40 ms for it, in which the curtain between two screens jerks.
export GLIBC_TUNABLES="glibc.malloc.hugetlb=1${GLIBC_TUNABLES:+:$GLIBC_TUNABLES}"

need_dotnet() {
    command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: see https://dot.net" >&2; exit 1; }
}

# Installs the system's drawing libraries and Japanese fonts, and the packages named, where Debian's package tools are at hand.
need_system() {
    [ "$(uname)" = Linux ] && command -v dpkg >/dev/null || return 0
    missing=
    for package in libegl1 libgl1 libgl1-mesa-dri fontconfig fonts-mplus fonts-noto-cjk "$@"; do
        dpkg -s "$package" >/dev/null 2>&1 || missing="$missing $package"
    done
    [ -z "$missing" ] && return 0
    if [ "$(id -u)" = 0 ]; then as_root=; else as_root=sudo; fi
    if [ -n "$as_root" ] && ! command -v sudo >/dev/null; then
        echo "Please install as root: apt install$missing" >&2
        exit 1
    fi
    echo "Installing$missing" >&2
    $as_root apt-get update -qq >&2
    DEBIAN_FRONTEND=noninteractive $as_root apt-get install -y -qq --no-install-recommends $missing >&2
}

# Publishes a project when one of its sources is newer, and names the file to start.
publish() {
    out="$root/artifacts/$1"
    mkdir -p "$out"
    # Of several starts at once, one builds and the others wait for it.
    exec 9>"$out/lock"
    if command -v flock >/dev/null && ! flock -n 9; then
        echo "The game is being built by another start." >&2
        flock 9
    fi
    # What was built while the clock was ahead would pass for newer than all that is saved until that date.
    touch "$out/now"
    if [ -f "$out/built" ] && [ -n "$(find "$out/built" -newer "$out/now")" ]; then
        rm "$out/built"
        find "$root/src" \( -path '*/obj/*' -o -path '*/bin/*' \) -type f -newer "$out/now" -delete
    fi
    # A file taken out of the content shows only in the time of its folder.
    if [ ! -f "$out/built" ] || [ -n "$(find "$root/src" "$root/content" "$root"/*.props "$root/$2" \
        \( -name bin -o -name obj \) -prune -o \( -type f -o -path "$root/content*" \) -newer "$out/built" -print -quit)" ]; then
        echo "Building the game. The first time this takes a few minutes." >&2
        # A build that was interrupted may have left half a file that looks finished.
        [ ! -f "$out/started" ] || rm -rf "$root/$2/obj"
        touch "$out/started"
        # What was saved while the clock was ahead would count as changed at each start until that date.
        find "$root/src" "$root/content" "$root"/*.props \( -name bin -o -name obj \) -prune \
            -o -newer "$out/started" -exec touch -r "$out/started" {} +
        # The compiler's servers outlive the build, so they must not hold the lock. The output is named from the project: an apostrophe
        # in the path of the game's folder would end MSBuild's own quotes.
        dotnet publish "$root/$2" -c Release "-p:PublishDir=../../artifacts/$1/" -p:PublishReadyToRun=true -v quiet --nologo >&2 9>&- || {
            rm "$out/started"
            return 1
        }
        # The build counts from its start, so that what is saved meanwhile is built the next time.
        mv "$out/started" "$out/built"
    fi
    echo "$out/$1.dll"
}

# A worktree begins with a copy of the main checkout's world. They must not share one: each tidies away the other's files.
seed_world() {
    [ ! -d "$root/.data/world" ] && git=$(git -C "$root" rev-parse --path-format=absolute --git-common-dir 2>/dev/null) || return 0
    [ -f "$git/../.data/world/finished.json" ] || return 0
    mkdir -p "$root/.data"
    cp -R "$git/../.data/world" "$root/.data/world"
}
