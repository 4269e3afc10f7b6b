// Flat pictures in space, without light.
#state blend=alpha cull=none
uniform sampler2D _MainTex;

#include "include/placed"
void main() {
  vec4 c = texture(_MainTex, at)*tint;
  shown = vec4(fogged(c.rgb, place), min(c.a, 1.0)*fade);
}
