#!/usr/bin/env bash
# Installs what the game and its tests need beside the .NET SDK; does nothing when all of it is there. With "tests" also what only those need.
set -u

if ! command -v dotnet >/dev/null || ! dotnet --list-sdks | grep -qE '^(1[0-9]|[2-9][0-9])\.'; then
    echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download/dotnet/10.0" >&2
    exit 1
fi
[ "$(uname -s)" = Linux ] || exit 0

# Debian's package, and a library, program or file that shows that it is there.
needs='
libgl1              libGL.so.1
libglx-mesa0        libGLX_mesa.so.0
libgl1-mesa-dri     /usr/lib*/dri/swrast_dri.so /usr/lib/*/dri/swrast_dri.so /usr/lib/*/libgallium-*.so
libx11-6            libX11.so.6
libxcursor1         libXcursor.so.1
libxext6            libXext.so.6
libxi6              libXi.so.6
libxinerama1        libXinerama.so.1
libxrandr2          libXrandr.so.2
libxrender1         libXrender.so.1
libasound2          libasound.so.2
libcurl4            libcurl.so.4
libssl3             libssl.so.3 libssl.so.1.1
ca-certificates     /etc/ssl/certs/ca-certificates.crt /etc/pki/tls/certs/ca-bundle.crt
xvfb                Xvfb
xauth               xauth
fonts-nanum         /usr/share/fonts/truetype/nanum/NanumGothicBold.ttf /usr/share/fonts/*/NanumGothicBold.ttf
'

# Nobody who only plays should get another sound server.
[ "${1:-}" != tests ] || needs+='
pulseaudio          pulseaudio pipewire-pulse
pulseaudio-utils    parec
'

libraries=$(PATH=$PATH:/sbin:/usr/sbin ldconfig -p)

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

missing() {
    local package proofs
    while read -r package proofs; do
        set -f; set -- $proofs; set +f
        [ -z "$package" ] || there "$@" || echo "$package"
    done <<<"$needs"
}

packages=$(missing | xargs)
[ -z "$packages" ] && exit 0

if ! command -v apt-get >/dev/null; then
    echo "Missing here; these are Debian's names for it: $packages" >&2
    exit 1
fi
root=()
if [ "$(id -u)" != 0 ]; then
    root=(sudo)
    if ! command -v sudo >/dev/null || ! { sudo -n true 2>/dev/null || [ -t 0 ]; }; then
        echo "These packages are missing; install them as root: apt-get install $packages" >&2
        exit 1
    fi
fi
echo "Installing $packages"
log=$(mktemp)
trap 'rm -f "$log"' EXIT
install() {
    local package names=()
    "${root[@]}" apt-get update -q || return
    for package in $packages; do
        # Newer releases have some libraries under another name.
        apt-cache show "${package}t64" >/dev/null 2>&1 && package+=t64
        names+=("$package")
    done
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -q -y --no-install-recommends "${names[@]}"
}
if ! install >"$log" 2>&1; then
    tail -n 20 "$log" >&2
    echo "These packages could not be installed: $packages" >&2
    exit 1
fi
