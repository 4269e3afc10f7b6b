#define PLAIN
#include "course/ground"
