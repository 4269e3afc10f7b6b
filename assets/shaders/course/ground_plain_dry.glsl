#define PLAIN
#define DRY
#include "course/ground"
