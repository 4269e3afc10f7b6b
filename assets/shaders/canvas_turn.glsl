// Points at the golfer who plays: 0 on the left, 1 on the right.
uniform float _UIDirection = 0.0;
#define MOVE(at) at.x *= _UIDirection > 0.5 ? -1.0 : 1.0
#include "canvas"
