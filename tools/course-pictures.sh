#!/usr/bin/env bash
# Pictures of all holes from tee, sky, landing zone and green, in out/courses. Words choose some of them: 311 tee bad
set -u
. "$(dirname "$(readlink -f "$0")")/begin.sh"
COURSE_PICTURES=$top/out/courses COURSE_FILTER="$*" "$top/play" --scene CourseViewer --developer --fixed --quality 2 --data "$top/out/courses/data"
echo "The pictures are in $top/out/courses"
