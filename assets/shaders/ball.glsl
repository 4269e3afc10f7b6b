// Golf balls: a painted sphere with hollows, lit by its course.
#include "light"
uniform vec4 _Color = vec4(1.0);
uniform vec4 _Ambient = vec4(1.0); // tints the light from all around
uniform float _LightMulti = 1.0;
uniform sampler2D _MainTex, _BumpTex;

#vertex
layout(location=0) in vec3 position;
layout(location=2) in vec2 uv;
layout(location=3) in vec4 color;
out vec3 place;
out vec2 at;
out vec4 tint;
void main() {
  vec4 world = toWorld*vec4(position, 1.0);
  place = world.xyz;
  at = uv;
  tint = color*_Color;
  gl_Position = toClip*world;
}

#fragment
in vec3 place;
in vec2 at;
in vec4 tint;
out vec4 shown;
void main() {
  vec3 n = normalize(mat3(toWorld)*(texture(_BumpTex, at).rgb*2.0 - 1.0));
  vec3 toEye = normalize(eye - place);
  float sun = 0.5 + 0.5*dot(n, toSun);
  vec3 light = ambient*_Ambient.rgb*(0.85 + 0.25*n.y) + 1.25*sunColor*sun*(0.55 + 0.45*sun); // softer than on the ground: a ball must never look grey
  vec3 c = texture(_MainTex, at).rgb*tint.rgb*light*_LightMulti;
  c += 0.22*pow(max(dot(reflect(-toEye, n), toSun), 0.0), 30.0) + 0.1*pow(1.0 - max(dot(n, toEye), 0.0), 3.0)*ambient;
  shown = vec4(fogged(c, place), fade);
}
