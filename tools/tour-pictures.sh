#!/usr/bin/env bash
# Takes the pictures of the tour cards anew, after the courses have changed. Needs a built game.
set -eu
. "$(dirname "$(readlink -f "$0")")/begin.sh"
cd "$top"
holes='111 211 311 411 511 611 711 811 512' # one for each tour
make_room
export COURSE_PICTURES=$new COURSE_FILTER="$holes sky"
tools/screenless.sh app/bin/Release/net10.0/TeeSurge --scene CourseViewer --data "$new/data" --size 1080x1920 --quality 2
tour=0
for hole in $holes; do
    tour=$((tour + 1))
    dotnet tools/builder/bin/Release/net10.0/Builder.dll photo "$new/$hole-sky.png" "assets/art/tourimage/tour_0$tour.jpg"
done
