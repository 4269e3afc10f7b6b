#!/usr/bin/env bash
# Installs what is needed beside the .NET SDK; does nothing when all of it is there.
# Words name what for: build, play, unseen (without a display), serve, test, windows. Without any it is for all but the last.
set -u
[ $# = 0 ] && set -- build play unseen test
purposes=" $* "

if [[ $purposes == *" build "* ]]; then
    new='(1[0-9]|[2-9][0-9])\.'
    if ! dotnet --list-sdks 2>/dev/null | grep -qE "^$new"; then
        echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download/dotnet/10.0" >&2
        found=$(command -v dotnet) && echo "$found, the first that PATH leads to, has an older one or none" >&2
        exit 1
    fi
    # Some systems have it in a package of its own.
    if ! dotnet --list-runtimes | grep -qE "^Microsoft\.AspNetCore\.App $new"; then
        echo "The ASP.NET Core 10 runtime is missing; the package is often called aspnet-runtime or aspnetcore-runtime-10.0" >&2
        exit 1
    fi
fi
[ "$(uname -s)" = Linux ] || exit 0

# What for, Debian's package, and a library, program or file that shows that it is there.
# With a question mark the game does without it: it has no sound then, or no Korean letters.
needs='
play    libgl1              libGL.so.1
play    libglx-mesa0        libGLX_mesa.so.0 libGLX_nvidia.so.0
play    libx11-6            libX11.so.6
play    libxcursor1         libXcursor.so.1
play    libxext6            libXext.so.6
play    libxi6              libXi.so.6
play    libxinerama1        libXinerama.so.1
play    libxrandr2          libXrandr.so.2
play    libxrender1         libXrender.so.1
play    libssl3             libssl.so.3 libssl.so.1.1
serve   libssl3             libssl.so.3 libssl.so.1.1
play?   libasound2          libasound.so.2
play?   libcurl4            libcurl.so.4
play?   libxss1             libXss.so.1
unseen  libgl1-mesa-dri     /usr/lib*/dri/swrast_dri.so /usr/lib/*/dri/swrast_dri.so /usr/lib/*/libgallium-*.so /usr/lib*/libgallium-*.so
unseen  xvfb                Xvfb
build   ca-certificates     /etc/ssl/certs/ca-certificates.crt /etc/pki/tls/certs/ca-bundle.crt
build?  fonts-nanum         /usr/share/fonts/truetype/nanum/NanumGothicBold.ttf /usr/share/fonts/*/NanumGothicBold.ttf
test    pulseaudio          pulseaudio pipewire-pulse
test    pulseaudio-utils    parec
windows wine64              wine64 wine /usr/lib/wine/wine64
'

list_libraries() { PATH=$PATH:/sbin:/usr/sbin ldconfig -p; }
libraries=$(list_libraries)

# Raylib, which opens the window, comes with the game for such systems only.
if [[ $purposes == *" play "* && $libraries != *libraylib.so* ]]; then
    machine=$(uname -m) libc=$(getconf GNU_LIBC_VERSION 2>/dev/null || ldd --version 2>&1 | head -n 1)
    if [ "$machine" != x86_64 ] || [[ $libc == musl* ]] || { [[ $libc =~ ([0-9]+)\.([0-9]+) ]] && ((BASH_REMATCH[1] * 1000 + BASH_REMATCH[2] < 2035)); }; then
        echo "The game needs Linux on x86_64 with glibc 2.35 or later, as Ubuntu 22.04 and Debian 12 have; here is $machine with $libc" >&2
        echo "Elsewhere it starts only if the system has Raylib 5.5 of its own (libraylib.so)" >&2
        exit 1
    fi
fi

there() {
    local proof
    for proof in "$@"; do
        case $proof in
            /*) compgen -G "$proof" >/dev/null && return ;;
            *.so*) [[ $libraries == *"$proof"* ]] && return ;;
            *) command -v "$proof" >/dev/null && return ;;
        esac
    done
    return 1
}

# Of those that must be there, or with a question mark of the others.
missing() {
    local purpose package proofs
    while read -r purpose package proofs; do
        [[ -n $package && $purposes == *" ${purpose%\?} "* && ${purpose//[^?]/} == "$1" ]] || continue
        set -f; set -- "$1" $proofs; set +f
        there "${@:2}" || echo "$package"
    done <<<"$needs"
}

needed=$(missing "" | xargs) wished=$(missing "?" | xargs)
[ -z "$needed$wished" ] && exit 0
root=()
[ "$(id -u)" = 0 ] || root=(sudo)
# Nobody is held up or asked for a password for what the game does without.
if [ -z "$needed" ] && { [ ${#root[@]} != 0 ] || ! command -v apt-get >/dev/null; }; then
    echo "The game would be better with these; they have Debian's names: $wished" >&2
    exit 0
fi
better=${wished:+; the game would be better with these, too: $wished}
if ! command -v apt-get >/dev/null; then
    echo "Missing here; these are Debian's names for it: $needed$better" >&2
    exit 1
fi
if [ ${#root[@]} != 0 ] && { ! command -v sudo >/dev/null || ! { sudo -n true 2>/dev/null || [ -t 0 ]; }; }; then
    echo "These packages are missing; install them as root: apt-get install $needed$better" >&2
    exit 1
fi

echo "Installing ${needed:+$needed${wished:+ }}$wished"
log=$(mktemp) || exit 1
trap 'rm -f "$log"' EXIT
update() {
    "${root[@]}" true || return
    # If one source of many is gone, the packages may come from the others.
    "${root[@]}" apt-get update -q || true
}
install() {
    local package names=()
    for package in "$@"; do
        # Newer releases have some libraries under another name.
        apt-cache show "${package}t64" >/dev/null 2>&1 && package+=t64
        names+=("$package")
    done
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -q -y -o DPkg::Lock::Timeout=300 --no-install-recommends "${names[@]}"
}
if ! { update && { [ -z "$needed" ] || install $needed; }; } >"$log" 2>&1; then
    libraries=$(list_libraries)
    # The installer also fails for what others have left half done.
    if [ -n "$(missing "")" ]; then
        tail -n 20 "$log" >&2
        echo "These packages could not be installed: $needed" >&2
        exit 1
    fi
fi
# Each by itself: this system may not have one of them.
for package in $wished; do
    install "$package" >"$log" 2>&1 || echo "The game does without $package, which could not be installed: $(grep '^E: ' "$log" | head -n 1)" >&2
done
exit 0
