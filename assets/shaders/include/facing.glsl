// The place of a solid thing and the side that it faces, in the world.
#include "light"
uniform vec4 _Color = vec4(1.0);

#vertex
layout(location=0) in vec3 position;
layout(location=1) in vec3 normal;
out vec3 place, facing;
void main() {
  vec4 world = toWorld*vec4(position, 1.0);
  place = world.xyz;
  facing = mat3(toWorld)*normal;
  gl_Position = toClip*world;
}

#fragment
in vec3 place, facing;
out vec4 shown;
