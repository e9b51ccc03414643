# Shared by play, test and bench: packages, build, resources. Source it, then call what is needed.
# VALTENA_BUILD names another folder for everything that is built (default: artifacts).

project=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
build=${VALTENA_BUILD:-$project/artifacts}
mkdir -p "$build" && build=$(cd "$build" && pwd)
export VALTENA_RESOURCES=$build/resources
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 # a small system has no ICU

# libgl1 brings Mesa's drivers and the X libraries along, ca-certificates brings OpenSSL, which "dotnet build" needs
game_packages=(ca-certificates libgl1 libegl1 libfontconfig1 fonts-mplus fonts-noto-cjk)
test_packages=(xvfb)

fail() {
    echo "$*" >&2
    exit 1
}

# Installs what is missing of the given Debian packages. Other systems are taken as they are.
need_packages() {
    command -v dpkg-query >/dev/null && command -v apt-get >/dev/null || return 0
    local package missing=()
    for package; do
        [[ $(dpkg-query -W -f='${db:Status-Status}' "$package" 2>/dev/null) == installed ]] || missing+=("$package")
    done
    ((${#missing[@]})) || return 0
    ((EUID == 0)) || fail "sudo apt-get install ${missing[*]}"
    echo "Installing ${missing[*]}"
    local log=$build/apt.log
    { apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${missing[@]}"; } >"$log" 2>&1 \
        || fail "$(tail -n 5 "$log")"$'\n'"apt-get install ${missing[*]} failed; all it said is in $log"
}

# is_built NAME: true when no source is newer than the last good build of that name.
is_built() {
    [[ -f $build/$1.stamp && -z $(find "$project"/{src,tools,tests,content/tables} "$project"/*.{props,slnx} -newer "$build/$1.stamp" -print -quit) ]]
}

# build_projects NAME PROJECT...: builds (Release) what has changed since. The name "all" stands for every project.
build_projects() {
    command -v dotnet >/dev/null || fail "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download"
    is_built all || is_built "$1" && return
    echo "Building ..."
    local stamp=$build/$1.stamp log=$build/$1.log one
    touch "$stamp.new" # before the build: a file that changes meanwhile is newer
    for one in "${@:2}"; do
        dotnet build "$project/$one" -c Release --artifacts-path "$build" -v q -clp:NoSummary >"$log" 2>&1 || {
            { grep -E 'error|warning' "$log" || tail -n 5 "$log"; } | sort -u | head -n 20 >&2
            fail "The build of $one failed; all it said is in $log"
        }
    done
    mv "$stamp.new" "$stamp"
}

make_resources() {
    "$build/bin/Workshop/release/Workshop" --content "$project/content" --out "$build/resources" "$@"
}

# Starts a virtual screen for the rest of the script.
start_screen() {
    local number=$build/screen.$$
    Xvfb -displayfd 3 -screen 0 1920x1080x24 -nolisten tcp 3>"$number" >/dev/null 2>&1 &
    local screen=$!
    trap 'kill '"$screen"' 2>/dev/null; rm -f '"'$number'" EXIT
    for _ in {1..100}; do
        [[ -s $number ]] && break
        sleep 0.05
    done
    [[ -s $number ]] || fail "The virtual screen (Xvfb) does not start"
    export DISPLAY=:$(<"$number")
    unset WAYLAND_DISPLAY
    export SDL_AUDIO_DRIVER=dummy
}
