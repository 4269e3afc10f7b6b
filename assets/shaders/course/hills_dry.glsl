#define BARE
#define DRY
#define HILLS
#include "course/ground"
