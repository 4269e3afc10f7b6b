// What a ball leaves in the air: white-hot in the middle, coloured and soft outside. Alpha may be up to 3.
#state blend=alpha cull=none depth=read order=220

#include "include/flat"
void main() {
  float inside = smoothstep(0.0, 1.0, 1.0 - abs(2.0*at.y - 1.0));
  shown = vec4(mix(tint.rgb, vec3(1.0), 0.1 + 0.8*inside*inside*inside), min(tint.a*inside*0.7, 0.95)*fade);
}
