// As "flat", with the place in the world, for light and fog.
#include "light"
uniform vec4 _Color = vec4(1.0);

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
