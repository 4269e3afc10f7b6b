#!/usr/bin/env bash
# Publishes the game for Windows to out/windows and tries it here under Wine (Debian's wine64). Options go to the game.
# For example: tools/windows.sh --data /tmp/w --picture 25 out.png
set -u
. "$(dirname "$(readlink -f "$0")")/begin.sh"
"$top/tools/setup.sh" build windows $([ -n "${DISPLAY:-}" ] || echo unseen) || exit 1
wine=$(command -v wine64 || command -v wine || echo /usr/lib/wine/wine64)
# Twice the first time: the program's icon is part of the content.
[ -f "$top/out/content/builtin/icon.ico" ] || dotnet build "$top/app" -c Release -v q || exit 1
dotnet publish "$top/app" -c Release -r win-x64 --self-contained -o "$top/out/windows" -v q || exit 1
export WINEPREFIX=${WINEPREFIX:-$top/out/wine} WINEDEBUG=${WINEDEBUG:--all} DOTNET_EnableWriteXorExecute=0
run=()
[ -n "${DISPLAY:-}" ] || run=("$top/tools/screenless.sh")
# Else Wine asks whether to install a runtime and a browser of its own, which the game doesn't need.
[ -d "$WINEPREFIX" ] || WINEDLLOVERRIDES="mscoree,mshtml=" "${run[@]}" "$wine" wineboot -i || exit 1
exec "${run[@]}" "$wine" "$top/out/windows/TeeSurge.exe" "$@"
