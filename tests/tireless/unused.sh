#!/usr/bin/env bash
# unused.sh FOLDER...: the calls that layouts bind and no tireless player of these folders has made, with the layouts' names.
set -u
[ $# -ge 1 ] || { sed -n '2s/^# //p' "$0"; exit 2; }
. "$(dirname "$(readlink -f "$0")")/../../tools/begin.sh"
make_room
made=$new/made
for folder in "$@"; do cat "$folder/calls.txt"; done | sort -u >"$made"
cd "$top/assets/layouts" || exit
grep -rnoE '\^[A-Z][A-Za-z0-9]+\.[A-Z][A-Za-z0-9]+' . --include=*.xml | sed -E 's|^\./([^:]*)\.xml:[0-9]+:\^(.*)|\2 \1|' | sort -u |
    awk -v made="$made" 'BEGIN { while ((getline line < made) > 0) known[line] } !($1 in known) { names[$1] = names[$1] " " $2 } END { for (call in names) print call ":" names[call] }' | sort
