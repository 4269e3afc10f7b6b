// The finished picture through a lens on which it rains.
#if QUALITY > 1
#define RAIN
#endif
#include "finish"
