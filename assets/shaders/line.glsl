// Ribbons. Alpha may be up to 3: what is above 1 makes soft edges full again.
#state blend=alpha cull=none
uniform float _AlphaMulty = 1.0;
uniform sampler2D _MainTex;

#include "include/flat"
void main() {
  vec4 c = texture(_MainTex, at)*tint;
  float rim = min(at.y, 1.0 - at.y);
  shown = vec4(c.rgb, clamp(c.a*_AlphaMulty*clamp(rim/max(fwidth(at.y), 0.0001), 0.0, 1.0), 0.0, 1.0)*fade);
}
