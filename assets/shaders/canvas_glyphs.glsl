#define ONLY_GLYPHS
#include "canvas"
