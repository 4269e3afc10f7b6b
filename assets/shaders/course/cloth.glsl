// The cloth of a flag: waves from the pole outwards, lit from both sides.
#include "course/air"
#state cull=none
uniform vec4 _Color = vec4(0.95, 0.17, 0.21, 1.0);
uniform float _GlobalWind = 1.0;

#vertex
layout(location=0) in vec3 position;
layout(location=2) in vec2 uv; // 0 at the pole to 1, 0 at the upper edge to 1
out vec3 place, facing;
out vec2 at;
void main() {
  float blown = smoothstep(0.0, 0.15, _GlobalWind), size = mix(0.3, 1.0, min(_GlobalWind/0.3, 1.0)), hang = 1.25*(1.0 - blown); // the first tours have up to 0.15
  float wave = sin(5.0*time - 7.0*uv.x)*uv.x*0.16*size, bend = 0.5*size*cos(5.0*time - 7.0*uv.x);
  vec3 hung = vec3(position.x, position.y - position.z*sin(hang), position.z*cos(hang));
  vec4 world = toWorld*vec4(hung + vec3(wave, 0.35*wave, 0.0), 1.0);
  place = world.xyz;
  facing = mat3(toWorld)*vec3(1.0, 0.12, bend);
  at = uv;
  gl_Position = toClip*world;
}

#fragment
in vec3 place, facing;
in vec2 at;
out vec4 shown;
void main() {
  // One that the camera passes closely dissolves, as leaves do.
  if (smoothstep(0.9, 1.6, length(place - eye)) <= speckle(gl_FragCoord.xy)) discard;
  vec3 n = normalize(facing);
  if (dot(n, eye - place) < 0.0) n = -n;
  float sun = 0.55 + 0.45*abs(dot(n, toSun));
  vec3 c = _Color.rgb*mix(1.03, 0.88, at.y)*(ambient*(0.75 + 0.25*n.y) + 1.15*sunColor*sun*sun);
  shown = vec4(hazed(c, place), 1.0);
}
