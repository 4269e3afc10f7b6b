#define BARE
#define DRY
#include "course/ground"
