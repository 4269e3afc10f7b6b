#define PLAIN
#define DRY
#define GRASS
#include "course/ground"
