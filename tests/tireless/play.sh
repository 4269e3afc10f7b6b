#!/usr/bin/env bash
# play.sh SEED MINUTES [FOLDER]: a tireless player plays the real game on a server of its own, and reports what a person would call broken.
# With 0 minutes his golfer is made, and no more.
# FOLDER (out/player/SEED) keeps the golfer, who goes on where he was, and what was found:
#   report.txt   each FAULT with the last taps; "###" how far the golfer is, "---" each minute's totals, "+++" memory at home
#   seen/        a picture and the tree of each screen; faults have theirs beside the report. "touch FOLDER/peek" saves this moment's
#   trail.txt    all he did;  uses.json  how often he used each control, calls.txt  what that has called (unused.sh lists the rest);  log.txt  the game's log
# Variables: PLAYER_DAY=1, 10, 40 or 100 begins with a golfer of that day (from 10 on, odd seeds lead a clan of their own), 0 with somebody who has never played, PLAYER_WEEK=3 that many minutes before his league's week ends; PLAYER_PACE=20 times as fast as real time at most; PLAYER_TROUBLE=0.05 of the requests get lost, connections break, the computer sleeps;
#   PLAYER_BAD_LUCK=0.1 of the holes are played badly; PLAYER_FOCUS, PLAYER_MUST, PLAYER_AVOID patterns for controls (as in uses.json)
#   that he presses often, at once, hardly ever; PLAYER_SERVER='{"WaitFactor":0.02}' what server.json says (bags and trainings take minutes then, so that he also finds what ends them early);
#   PLAYER_AT='http://127.0.0.1:PORT/' a server that runs already, PLAYER_STORE its data folder: several players meet each other there, as crowd.sh lets them;
#   PLAYER_BUILT a copy of tests/bin/Release/net10.0, so that he plays on while the next one is built.
# Ends with 1 if anything was found.
set -u
{ # read as a whole: it may change while he plays
[ $# -ge 2 ] || { sed -n '2,/^set/{/^set/d;s/^# \{0,1\}//;p}' "$0"; exit 2; }
. "$(dirname "$(readlink -f "$0")")/../../tools/begin.sh"
seed=$1 minutes=$2
folder=$(readlink -m "${3:-$top/out/player/$seed}")
mkdir -p "$folder"
data=$folder/data
tests=${PLAYER_BUILT:-$top/tests/bin/Release/net10.0}
[ -n "${PLAYER_BUILT:-}" ] || dotnet build "$top/tests" -c Release -v q || exit 2
mkdir -p "$data"
[ -n "${PLAYER_SERVER:-}" ] || [ -f "$data/server.json" ] || PLAYER_SERVER='{"WaitFactor":0.02,"PairAfter":0.3}'
[ -z "${PLAYER_SERVER:-}" ] || echo "$PLAYER_SERVER" >"$data/server.json"
if [ ! -f "$data/preferences.json" ] && [ "${PLAYER_DAY:-}" != 0 ]; then
    echo '{"KvTutorialType":"7"}' >"$data/preferences.json"
    if [ -n "${PLAYER_DAY:-}" ]; then PLAYER_SEED=$seed PLAYER_DATA=$data DOTNET_STARTUP_HOOKS=$tests/Tests.dll "$tests/TeeSurge" || exit 2; fi
fi
unset PLAYER_DAY
[ "$minutes" != 0 ] || exit 0
before=$(grep -c FAULT "$folder/report.txt" 2>/dev/null)
export PLAYER_FOLDER=$folder DOTNET_STARTUP_HOOKS=$tests/Tests.dll
server=(--fixed --port 0)
if [ -n "${PLAYER_AT:-}" ]; then
    # It keeps its own time, so the game does, too.
    server=(--server "$PLAYER_AT")
    export PLAYER_PACE=1
fi
screen=()
[ -n "${WATCH_TESTS:-}" ] || screen=("$top/tools/screenless.sh")

# A golfer who has left the game opens it again.
end=$((SECONDS + $(awk "BEGIN { printf \"%d\", $minutes * 60 }")))
for ((start = 0; SECONDS < end - 10 || start == 0; start++)); do
    export PLAYER_SEED=$((seed + start * 1000)) PLAYER_MINUTES=$(LC_ALL=C awk "BEGIN { print ($end - $SECONDS) / 60 }")
    "${screen[@]}" "$tests/TeeSurge" "${server[@]}" --developer --size 270x480 --quality 0 --data "$data" >>"$folder/log.txt" 2>&1 </dev/null
    code=$?
    [ $code = 0 ] || echo "FAULT the game ended with $code; $folder/log.txt tells why" >>"$folder/report.txt"
    [ $code = 0 ] || [ $start -lt 5 ] || break
done
faults=$(($(grep -c FAULT "$folder/report.txt") - ${before:-0}))
[ $faults = 0 ] || awk '/FAULT/ { shown = 1 } /^$|^[=#+-]/ { shown = 0 } shown' "$folder/report.txt" | cut -c1-1000
echo "$faults faults; $folder/report.txt"
[ $faults = 0 ]
exit
}
