# Shared by play, test and bench: packages, build, resources. Source it, then call what is needed.
# VALTENA_BUILD names another folder for everything that is built (default: artifacts).
# VALTENA_AS_BUILT=1, or --as-built as the first argument, takes the last build as it is, whatever has changed in the code: for who changes only content.
# VALTENA_JOBS=2 keeps builds and tests to that many cores, so that several developers can share a machine.

if [[ ${1-} == --as-built ]]; then
    VALTENA_AS_BUILT=1
    shift # for whoever sources this file, too
fi

unset CDPATH # with it, cd says where it has gone
project=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
build=${VALTENA_BUILD:-$project/artifacts}

fail() {
    echo "$*" >&2
    exit 1
}

# fail_to_write PLACE: says what can be done about it.
fail_to_write() {
    local owned=$build
    [[ -e $build || -n ${VALTENA_BUILD-} ]] || owned=$project # nothing has been built in it yet
    fail "$1 cannot be written. Build in another folder:
  VALTENA_BUILD=~/.cache/valtena $0
or, if it was made by another user (sudo), take it over:
  sudo chown -R $(id -un) ${owned@Q}"
}

mkdir -p "$build" 2>/dev/null && [[ -w $build ]] || fail_to_write "$build"
for made in "$build"/{lock,resources,resources/.record}; do # by root, where the first start that got so far was one with sudo
    [[ ! -e $made || -w $made ]] || fail_to_write "$made"
done
build=$(cd "$build" && pwd)
export VALTENA_RESOURCES=$build/resources
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 # a small system has no ICU
# Room for a large picture comes in large pages: in small ones it takes longer than a frame where no graphics card keeps the pictures.
export GLIBC_TUNABLES=${GLIBC_TUNABLES:-glibc.malloc.hugetlb=1}

# Debian packages, and what for. libgl1 brings Mesa's drivers and the X libraries along.
game_packages=(
    "ca-certificates  secure downloads for the build"
    "libgl1           drawing"
    "libegl1          drawing without a screen"
    "libfontconfig1   finding fonts"
    "fonts-mplus      Japanese letters"
    "fonts-noto-cjk   rare letters and signs"
)
test_packages=("xvfb             a screen in memory")

need_sdk() {
    [[ $(dotnet --list-sdks 2>/dev/null) =~ (^|$'\n')[1-9][0-9]+\. ]] || fail "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download"
}

# Installs what is missing of the given packages. Systems other than Debian and its kin are taken as they are.
need_packages() {
    command -v dpkg-query >/dev/null && command -v apt-get >/dev/null || return 0
    local package installed missing=()
    installed=$(dpkg-query -W -f='${Package} ${db:Status-Status}\n' "${@%% *}" 2>/dev/null)
    for package; do
        [[ $'\n'$installed$'\n' == *$'\n'"${package%% *} installed"$'\n'* ]] || missing+=("$package")
    done
    ((${#missing[@]})) || return 0
    need_sdk
    echo "The game needs some packages of the system:"
    printf '  %s\n' "${missing[@]}"
    missing=("${missing[@]%% *}")
    ((EUID == 0)) || fail "To install them: sudo apt-get update; sudo apt-get install ${missing[*]}"
    echo "Installing them ..."
    local log=$build/apt.log waits=
    until install_packages "${missing[@]}" >"$log" 2>&1; do
        grep -q 'Could not get lock' "$log" || fail "$(tail -n 5 "$log")"$'\n'"apt-get install ${missing[*]} failed; all it said is in $log"
        [[ -n $waits ]] || echo "Waiting for another installation ..."
        waits=1
        sleep 2
    done
}

install_packages() {
    local -x LC_ALL=C DEBIAN_FRONTEND=noninteractive
    apt-get update
    apt-get install -y --no-install-recommends "$@"
}

# one_at_a_time COMMAND...: two starts at once build and make resources one after the other.
one_at_a_time() {
    local result
    exec 9>"$build/lock"
    if command -v flock >/dev/null && ! flock -n 9; then
        echo "Waiting for another start that builds ..."
        flock 9
    fi
    "$@" 9>&- # servers that the build leaves running must not keep the lock
    result=$?
    exec 9>&-
    return $result
}

# is_built NAME: true when no source is newer than the last good build of that name.
is_built() {
    [[ -f $build/$1.stamp && -z $(find "$project"/{src,tools,tests} "$project"/*.{props,slnx} -newer "$build/$1.stamp" -print -quit) ]]
}

# build_projects NAME PROJECT...: builds (Release) what has changed since. The name "all" stands for every project.
build_projects() {
    [[ -n ${VALTENA_AS_BUILT-} && (-e $build/$1.stamp || -e $build/all.stamp) ]] && return
    is_built all || is_built "$1" || one_at_a_time build_now "$@"
}

build_now() {
    is_built all || is_built "$1" && return # meanwhile
    need_sdk
    local stuck=$(find "$build" ! -writable -print -quit 2>/dev/null)
    [[ -z $stuck ]] || fail_to_write "$stuck"
    local stamp=$build/$1.stamp log=$build/$1.log one line part parts=' ' count=0 total
    local place=${build//\'/%27} # MSBuild would take the sign of "Lena's games" for the end of a text,
    place=${place//,/%2C} place=${place//;/%3B} # and these for the end of an option
    total=$(needed_for "${@:2}" | sort -u | wc -l)
    show_step "Building the game"
    touch "$stamp.new" # before the build: a file that changes meanwhile is newer
    : >"$log"
    for one in "${@:2}"; do
        while read -r line; do
            printf '%s\n' "$line" >>"$log"
            part=${line%% -> *}
            [[ $part != "$line" && $parts != *" $part "* ]] || continue
            parts+="$part "
            show_step "Building the game: $((++count)) of $total parts"
        done < <(DOTNET_CLI_UI_LANGUAGE=en dotnet build "$project/$one" -c Release --artifacts-path "$place" -v m -clp:NoSummary ${VALTENA_JOBS:+-m:$VALTENA_JOBS} 2>&1)
        wait $! || {
            end_steps
            { grep -E 'error|warning' "$log" || tail -n 5 "$log"; } | sort -u | head -n 20 >&2
            fail "The build of $one failed; all it said is in $log"
        }
    done
    end_steps
    mv "$stamp.new" "$stamp"
}

# The projects that are built for the given ones (or a solution), one a line.
needed_for() {
    local one
    for one; do
        if [[ $one == *.slnx ]]; then
            grep '<Project ' "$project/$one"
        elif [[ $one == *.slnf ]]; then
            needed_for $(sed -n 's|.*"\(.*\)/[^/]*\.csproj".*|\1|p' "$project/$one")
        else
            (cd "$project/$one" && pwd)
            needed_for $(sed -n "s|.*ProjectReference Include=\"\(.*\)/[^/]*\" */>.*|$one/\1|p" "$project/$one"/*.csproj)
        fi
    done
}

# On a terminal all steps share a line; elsewhere there is one every few seconds.
show_step() {
    if [[ -t 1 ]]; then
        printf '\r\e[K%s ...' "$1"
    elif ((SECONDS >= ${next_step:=0})); then
        echo "$1 ..."
        next_step=$((SECONDS + 5))
    fi
}

end_steps() {
    [[ ! -t 1 ]] || printf '\r\e[K'
}

# With the last build as it is, several people write content at the same time: what one of them has half done stays as it was, and all others go on.
make_resources() {
    local options=(--content "$project/content" --out "$build/resources") result
    [[ -z ${VALTENA_AS_BUILT-} ]] || options+=(--go-on)
    [[ -z ${VALTENA_JOBS-} ]] || local -x DOTNET_PROCESSOR_COUNT=$VALTENA_JOBS
    one_at_a_time "$build/bin/Workshop/release/Workshop" "${options[@]}" "$@"
    result=$?
    if [[ -n ${VALTENA_AS_BUILT-} && ($result != 0 || -s $build/resources/made) \
        && -n $(find "$project"/src/Game/data "$project"/tools/Workshop -name '*.cs' -newer "$(ls -t "$build"/*.stamp | head -n 1)" -print -quit) ]]; then
        echo "The code has changed since the last build: only where a message above seems wrong, run once without --as-built." >&2
    fi
    [[ -z ${VALTENA_AS_BUILT-} ]] || tell_of_new_screens "$(ls -t "$build"/*.stamp | head -n 1)"
    return $result
}

# tell_of_new_screens STAMP: a screen that was changed together with code since that build would be shown new, and work as before.
tell_of_new_screens() {
    local screens=$(git -C "$project" log --since="$(date -r "$1" +%s)" --full-diff --name-only --format= -- content/templates/screens 2>/dev/null)
    [[ $screens != *src/Game/*.cs* ]] \
        || echo "Screens have changed since the last build, and code with them: where one looks or works wrongly, run once without --as-built." >&2
}

# at_end COMMANDS: what is to be done when the script ends, however it ends. The last one comes first.
at_end() {
    ends="$1; ${ends-}"
    trap "$ends" EXIT
}

# Starts a virtual screen for the rest of the script.
start_screen() {
    local number=$build/screen.$$
    Xvfb -displayfd 3 -screen 0 1920x1080x24 -nolisten tcp 3>"$number" >/dev/null 2>&1 &
    local screen=$!
    at_end "kill $screen 2>/dev/null; rm -f ${number@Q}"
    for _ in {1..100}; do
        [[ -s $number ]] && break
        sleep 0.05
    done
    [[ -s $number ]] || fail "The virtual screen (Xvfb) does not start"
    export DISPLAY=:$(<"$number")
    unset WAYLAND_DISPLAY
    export SDL_AUDIO_DRIVER=dummy
}
