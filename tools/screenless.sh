#!/usr/bin/env bash
# Runs a command with a display that nobody sees. Any number may run at once: the server picks a free number itself.
set -u
# Mesa's software renderer frees what its drawing threads may still be letting go of. On a busy machine that breaks the heap now and then,
# and the game crashes some time later. Without such threads it can't, and small pictures come no slower.
export LP_NUM_THREADS=0
folder=$(mktemp -d) || exit 1
mkfifo "$folder/number"
Xvfb -displayfd 3 -screen 0 1280x1280x24 -nolisten tcp 3>"$folder/number" 2>"$folder/log" &
server=$!
child=
trap '[ -n "$child" ] && kill "$child" 2>/dev/null; kill "$server" 2>/dev/null; wait; rm -rf "$folder"' EXIT
trap 'exit 143' INT TERM
if ! read -r number <"$folder/number"; then
    cat "$folder/log" >&2
    echo "Xvfb did not start" >&2
    exit 1
fi
export DISPLAY=:$number
"$@" <&0 &
child=$!
wait "$child"
code=$?
child=
exit "$code"
