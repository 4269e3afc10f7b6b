#!/usr/bin/env bash
# Runs a command and records all that it plays into a WAV file, also where there is no sound card:
#   tools/record.sh lobby.wav ./play --data /tmp/ear --picture 20 lobby.png
set -u
[ $# -ge 2 ] || { sed -n 2,3p "$0" >&2; exit 2; }
file=$1
shift
folder=$(mktemp -d)
mkdir -m 700 "$folder/run"
here=(env HOME="$folder" XDG_RUNTIME_DIR="$folder/run" PULSE_SERVER="unix:$folder/sound")
server= recorder= child=
finish() {
    [ -n "$child" ] && kill "$child" 2>/dev/null && wait "$child"
    [ -n "$recorder" ] && kill "$recorder" 2>/dev/null && wait "$recorder"
    kill "$server" 2>/dev/null
    wait
    rm -rf "$folder"
}
trap finish EXIT
trap 'exit 143' INT TERM

"${here[@]}" pulseaudio -n --daemonize=no --use-pid-file=no --exit-idle-time=-1 --disable-shm=yes \
    -L "module-null-sink sink_name=ear rate=44100 channels=2 format=s16le" \
    -L "module-native-protocol-unix auth-anonymous=1 socket=$folder/sound" 2>"$folder/log" &
server=$!
for ((i = 0; i < 300; i++)); do
    "${here[@]}" pactl info >/dev/null 2>&1 && break
    kill -0 "$server" 2>/dev/null || break
    sleep .1
done
if ! "${here[@]}" pactl info >/dev/null 2>&1; then
    cat "$folder/log" >&2
    echo "The sound server did not start" >&2
    exit 1
fi
"${here[@]}" parec -d ear.monitor --rate=44100 --channels=2 --format=s16le --file-format=wav "$file" &
recorder=$!
PULSE_SERVER="unix:$folder/sound" "$@" <&0 &
child=$!
wait "$child"
code=$?
child=
exit "$code"
