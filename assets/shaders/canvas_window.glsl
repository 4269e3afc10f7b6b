// Darkness with a window that has round corners. The vertices bring their place, and the window's middle and half its size.
#define SECOND
#define ONLY_PICTURES
#define PAINT(c) \
    vec2 halfSize = second.zw; \
    float corner = min(28.0, min(halfSize.x, halfSize.y)); \
    vec2 beyond = abs(place.xy - second.xy) - halfSize + corner; \
    float away = length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - corner; \
    c.a *= clamp(away/max(fwidth(place.x), 1e-4) + 0.5, 0.0, 1.0)
#include "canvas"
