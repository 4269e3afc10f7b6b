#define ONLY_PICTURES
#include "canvas"
