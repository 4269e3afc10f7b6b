#!/usr/bin/env bash
# Runs a command and records all that it plays into a WAV file, also where there is no sound card:
#   tools/record.sh lobby.wav ./play --data /tmp/ear --picture 20 lobby.png
set -u
[ $# -ge 2 ] || { sed -n 2,3p "$0" >&2; exit 2; }
file=$1
shift
folder=$(mktemp -d) || exit 1
server= ear= recorder= child=
finish() {
    [ -n "$child" ] && kill "$child" 2>/dev/null && wait "$child"
    [ -n "$recorder" ] && kill "$recorder" 2>/dev/null && wait "$recorder"
    [ -n "$ear" ] && pactl unload-module "$ear"
    [ -n "$server" ] && kill "$server" 2>/dev/null && wait "$server"
    rm -rf "$folder"
}
trap finish EXIT
trap 'exit 143' INT TERM

# A desktop has a sound server, where the game gets an output of its own; elsewhere one is started for it.
if ! pactl info >/dev/null 2>&1; then
    export PULSE_SERVER=unix:$folder/sound PULSE_COOKIE=$folder/cookie
    mkdir -m 700 "$folder/run"
    HOME=$folder XDG_RUNTIME_DIR=$folder/run pulseaudio -n --daemonize=no --use-pid-file=no --exit-idle-time=-1 --disable-shm=yes \
        -L "module-native-protocol-unix auth-anonymous=1 socket=$folder/sound" 2>"$folder/log" &
    server=$!
    for ((i = 0; i < 300; i++)); do
        pactl info >/dev/null 2>&1 && break
        kill -0 "$server" 2>/dev/null || break
        sleep .1
    done
fi
name=ear_$$
if ! ear=$(pactl load-module module-null-sink sink_name=$name rate=44100 channels=2 format=s16le); then
    cat "$folder/log" >&2
    echo "There is no sound server" >&2
    exit 1
fi
parec -d $name.monitor --rate=44100 --channels=2 --format=s16le --file-format=wav "$file" &
recorder=$!
PULSE_SINK=$name "$@" <&0 &
child=$!
wait "$child"
code=$?
child=
exit "$code"
