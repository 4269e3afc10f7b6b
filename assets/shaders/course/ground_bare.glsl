#define BARE
#include "course/ground"
