// Guide lines: a full body with a dark hem, so that it reads on grass as on water. Light runs along it.
#state blend=alpha cull=none depth=read order=210
uniform float _Hem = 0.35, _XScrollMain = 0.0, time;

#include "include/flat"
void main() {
  float inside = 1.0 - abs(2.0*at.y - 1.0), pixel = max(fwidth(at.y)*2.0, 1e-4);
  vec4 c = tint;
  float run = fract(at.x + 0.3*inside + 0.1*time*_XScrollMain), light = clamp(1.6 - 4.0*fwidth(at.x), 0.0, 1.0)*smoothstep(0.0, 0.3, run)*smoothstep(0.6, 0.3, run);
  float body = smoothstep(0.25 - pixel, 0.25 + pixel, inside);
  c.rgb = mix(vec3(0.05, 0.12, 0.25), mix(c.rgb, vec3(1.0), 0.1 + 0.45*smoothstep(0.3, 1.0, inside) + 0.3*light), body);
  shown = vec4(c.rgb, min(c.a, 1.0)*mix(_Hem*smoothstep(0.0, 0.25, inside), 1.0, body)*fade);
}
