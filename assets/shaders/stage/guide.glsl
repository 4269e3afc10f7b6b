// Guide lines: a full body with a dark hem, so that it reads on grass as on water. Light runs along it.
#state blend=alpha cull=none depth=read order=210
uniform float _Hem = 0.35, _XScrollMain = 0.0, time;
uniform sampler2D _MainTex;

#include "include/flat"
void main() {
  float inside = 1.0 - abs(2.0*at.y - 1.0), pixel = max(fwidth(at.y)*2.0, 1e-4);
  vec4 c = texture(_MainTex, vec2(at.x + 0.1*time*_XScrollMain, at.y))*tint;
  float body = smoothstep(0.25 - pixel, 0.25 + pixel, inside);
  c.rgb = mix(vec3(0.05, 0.12, 0.25), mix(c.rgb, vec3(1.0), 0.2 + 0.5*smoothstep(0.3, 1.0, inside)), body);
  shown = vec4(c.rgb, min(c.a, 1.0)*mix(_Hem*smoothstep(0.0, 0.25, inside), 1.0, body)*fade);
}
