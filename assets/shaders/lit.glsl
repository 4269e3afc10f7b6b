// Plain solid things: colour, texture, sun, a little shine.
#include "light"
uniform vec4 _Color = vec4(1.0);
uniform float _Shine = 0.0;
uniform float _Least = 0.0; // brightness of a side without sun, for what must be found from afar
uniform sampler2D _MainTex;

#vertex
layout(location=0) in vec3 position;
layout(location=1) in vec3 normal;
layout(location=2) in vec2 uv;
layout(location=3) in vec4 color;
out vec3 place, facing;
out vec2 at;
out vec4 tint;
void main() {
  vec4 world = toWorld*vec4(position, 1.0);
  place = world.xyz;
  facing = mat3(toWorld)*normal;
  at = uv;
  tint = color*_Color;
  gl_Position = toClip*world;
}

#fragment
in vec3 place, facing;
in vec2 at;
in vec4 tint;
out vec4 shown;
void main() {
  vec3 n = normalize(facing);
  vec3 toEye = normalize(eye - place);
  vec3 light = daylight(n);
  vec3 c = texture(_MainTex, at).rgb*tint.rgb*light*max(1.0, _Least/dot(light, vec3(0.33)));
  c += _Shine*(0.6*pow(max(dot(reflect(-toEye, n), toSun), 0.0), 40.0) + 0.25*pow(1.0 - max(dot(n, toEye), 0.0), 3.0));
  shown = vec4(fogged(c, place), fade);
}
