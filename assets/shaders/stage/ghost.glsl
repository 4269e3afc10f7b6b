// The outline of a ball behind what hides it.
#state blend=alpha depth=none order=230
uniform vec4 _Color = vec4(1.0);
uniform vec3 eye;
uniform float fade;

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
void main() {
  float rim = 1.0 - abs(dot(normalize(facing), normalize(eye - place)));
  shown = vec4(_Color.rgb, _Color.a*(0.25 + 0.75*smoothstep(0.3, 0.8, rim))*fade);
}
