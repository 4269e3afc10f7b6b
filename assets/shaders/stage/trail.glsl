// What a ball leaves in the air: white-hot in the middle, coloured and soft outside. Alpha may be up to 3.
#state blend=alpha cull=none depth=read order=220

#include "include/flat"
void main() {
  float inside = 1.0 - abs(2.0*at.y - 1.0);
  shown = vec4(mix(tint.rgb, vec3(1.0), 0.6*smoothstep(0.3, 1.0, inside)), 0.92*min(tint.a, 1.0)*smoothstep(0.0, 0.55, inside)*fade);
}
