#!/usr/bin/env bash
# crowd.sh PLAYERS MINUTES [FOLDER]: so many tireless players on one server, in real time. They meet in matches, clans and ranks.
# FOLDER (out/player/crowd) keeps the server's golfers in "server" and each player's report in a folder named by his number.
# play.sh explains its variables, which count here, too: PLAYER_DAY=10, PLAYER_SERVER, PLAYER_BUILT ...
# Ends with 1 if anything was found.
set -u
{ # read as a whole: it may change while they play
[ $# -ge 2 ] || { sed -n '2,/^set/{/^set/d;s/^# \{0,1\}//;p}' "$0"; exit 2; }
. "$(dirname "$(readlink -f "$0")")/../../tools/begin.sh"
players=$1 minutes=$2
folder=$(readlink -m "${3:-$top/out/player/crowd}")
mkdir -p "$folder/server"
[ -n "${PLAYER_BUILT:-}" ] || dotnet build "$top/tests" -c Release -v q || exit 2
export PLAYER_BUILT=${PLAYER_BUILT:-$top/tests/bin/Release/net10.0} PLAYER_STORE=$folder/server
echo "${PLAYER_SERVER:-{\"WaitFactor\":0.02,\"PairAfter\":5\}}" >"$PLAYER_STORE/server.json"
unset PLAYER_SERVER
for ((i = 1; i <= players; i++)); do "$top/tests/tireless/play.sh" $i 0 "$folder/$i" || exit 2; done

# It ends with its input.
mkfifo "$folder/end"
"$PLAYER_BUILT/TeeSurge" --serve --beside --developer --port 0 --data "$PLAYER_STORE" <"$folder/end" >"$folder/server.txt" 2>&1 &
server=$!
exec 3>"$folder/end"
rm "$folder/end"
until PLAYER_AT=$(sed -n 's/^The server listens on //p' "$folder/server.txt") && [ -n "$PLAYER_AT" ]; do
    kill -0 $server 2>/dev/null || { cat "$folder/server.txt"; exit 2; }
    sleep 0.2
done
export PLAYER_AT
for ((i = 1; i <= players; i++)); do
    "$top/tests/tireless/play.sh" $i "$minutes" "$folder/$i" 3>&- &
    running[i]=$!
done
code=0
for one in "${running[@]}"; do wait "$one" || code=1; done
exec 3>&-
wait $server
exit $code
}
