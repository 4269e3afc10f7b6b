#!/usr/bin/env bash
# Publishes the game for Windows to out/windows and tries it here under Wine (Debian's wine64). Options go to the game.
# For example: tools/windows.sh --data /tmp/w --picture 25 out.png
set -u
top=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
wine=$(command -v wine64 || command -v wine || ls /usr/lib/wine/wine64 2>/dev/null) || { echo "Wine is missing: apt-get install wine64" >&2; exit 1; }
"$top/tools/setup.sh" build $([ -n "${DISPLAY:-}" ] || echo unseen) || exit 1
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
# Twice the first time: the program's icon is part of the content.
[ -f "$top/out/content/builtin/icon.ico" ] || dotnet build "$top/app" -c Release -v q || exit 1
dotnet publish "$top/app" -c Release -r win-x64 --self-contained -o "$top/out/windows" -v q || exit 1
export WINEPREFIX=${WINEPREFIX:-$top/out/wine} WINEDEBUG=${WINEDEBUG:--all} DOTNET_EnableWriteXorExecute=0
run=()
[ -n "${DISPLAY:-}" ] || run=("$top/tools/screenless.sh")
# Else Wine asks whether to install a runtime and a browser of its own, which the game doesn't need.
[ -d "$WINEPREFIX" ] || WINEDLLOVERRIDES="mscoree,mshtml=" "${run[@]}" "$wine" wineboot -i || exit 1
exec "${run[@]}" "$wine" "$top/out/windows/TeeSurge.exe" "$@"
