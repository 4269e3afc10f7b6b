// Darkness with a window that has round corners. The vertices bring their place, and the window's middle and half its size.
#define SECOND
#define ONLY_PICTURES
float outside(vec2 at, vec2 middle, vec2 halfSize);
#define PAINT(c) c.a *= outside(place.xy, second.xy, second.zw)
#include "canvas"

float outside(vec2 at, vec2 middle, vec2 halfSize)
{
    float corner = min(28.0, min(halfSize.x, halfSize.y));
    vec2 beyond = abs(at - middle) - halfSize + corner;
    float away = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - corner;
    return clamp(away/max(fwidth(at.x), 1e-4) + 0.5, 0.0, 1.0);
}
