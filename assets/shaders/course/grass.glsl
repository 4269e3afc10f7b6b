#define BARE
#define DRY
#define GRASS
#include "course/ground"
