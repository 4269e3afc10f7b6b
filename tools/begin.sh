# Read in by the commands here: where the project lies, and the .NET that builds it and runs what it has built.
# For who types "sh play": on most systems that is another shell.
[ -n "${BASH_VERSION:-}" ] || exec bash "$0" "$@"
top=$(dirname "$(dirname "$(readlink -f "${BASH_SOURCE[0]}")")")
# Its maker's script puts it there and leaves PATH as it is.
export PATH=$PATH:${HOME:-}/.dotnet
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
# Built programs look into a few places only, and what has built them may lie where nothing but PATH leads to.
root=$(dotnet --list-runtimes 2>/dev/null | sed -n 's|^Microsoft\.NETCore\.App .*\[\(.*\)/shared/.*|\1|p' | tail -n 1)
[ -z "$root" ] || { unset "${!DOTNET_ROOT_@}" && export DOTNET_ROOT=$root; }

# $new is a folder for what is needed until the command ends.
make_room() {
    new=$(mktemp -d) || exit 1
    trap 'rm -rf "$new"' EXIT
    echo >"$new/room" 2>/dev/null || { echo "There is no room left for temporary files in ${TMPDIR:-/tmp}" >&2; exit 1; }
}

# Whoever sees nothing for minutes starts a second time, and two builds in one folder break each other.
# What the build leaves running must not inherit file 9, or it would keep the turn for good.
take_turn() {
    [ -w "$top" ] && command -v flock >/dev/null && mkdir -p "$top/out" || return 0
    exec 9>"$top/out/building"
    flock -n 9 2>/dev/null || { echo "Waiting for another build in this folder"; flock 9; }
}
end_turn() { exec 9>&-; }
