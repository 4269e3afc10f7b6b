// Graphics of what is locked or out of use.
uniform float _DesaturateValue = 1.0;
#define PAINT(c) c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11))), _DesaturateValue)
#include "canvas"
