// The sky with its painted clouds and hills.
#include "course/air"
#state order=90 depth=read cull=none
uniform sampler2D panorama;
uniform mat4 fromClip;
uniform float _Flash = 0.0; // light that lightning adds

#vertex
layout(location=0) in vec2 corner;
out vec3 ahead;
void main() {
  vec4 far = fromClip*vec4(corner*2.0 - 1.0, 0.99, 1.0);
  ahead = far.xyz/far.w - eye;
  gl_Position = vec4(corner*2.0 - 1.0, 0.9999995, 1.0);
}

#fragment
in vec3 ahead;
out vec4 shown;
void main() {
  vec3 way = normalize(ahead);
  float up = degrees(asin(clamp(way.y, -1.0, 1.0)));
  vec4 far = textureLod(panorama, vec2(atan(way.x, way.z)/6.2831853 + 0.5, (52.0 - up)/54.0), 0.0);
  if (up > 52.0 || up < -2.0) far = vec4(0.0);
  vec3 c = (sky(way)*(1.0 - far.a) + far.rgb)*(1.0 + 0.5*_Flash);
  shown = vec4(mix(c, vec3(1.0, 0.98, 0.90), smoothstep(0.9990, 0.9996, dot(way, toSun))*(1.0 - max(_Wet, _Snow))), 1.0);
}
