// The finished picture through a lens on which it rains.
#define RAIN
#include "finish"
