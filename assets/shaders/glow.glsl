// Pictures that only add light: sparks, flashes and glows.
#state blend=additive cull=none depth=read order=200
uniform sampler2D _MainTex;

#include "include/flat"
void main() {
  vec4 c = texture(_MainTex, at)*tint;
  shown = vec4(c.rgb, c.a*fade);
}
