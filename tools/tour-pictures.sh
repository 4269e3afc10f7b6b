#!/usr/bin/env bash
# Takes the pictures of the tour cards anew, after the courses have changed. Needs a built game.
set -eu
cd "$(dirname "$0")/.."
holes='111 211 311 411 511 611 711 811 512' # one for each tour
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
export COURSE_PICTURES=$folder COURSE_FILTER="$holes sky"
tools/screenless.sh app/bin/Debug/net10.0/TeeSurge --scene CourseViewer --data "$folder/data" --size 1080x1920 --quality 2
tour=0
for hole in $holes; do
    tour=$((tour + 1))
    dotnet tools/builder/bin/Debug/net10.0/Builder.dll photo "$folder/$hole-sky.png" "assets/art/tourimage/tour_0$tour.jpg"
done
