// The cloth of a flag: waves from the pole outwards, lit from both sides.
#include "course/air"
#state cull=none
uniform vec4 _Color = vec4(0.95, 0.17, 0.21, 1.0);
// What the wind does to it; StageFlagWindControl sets them.
uniform float _gravity = 0.1, _smallWaveweight = 0.6, _smallWaveBoostH = 0.4, _WindImpulse = 0.2, _WindIMainPow = 1.0, _Phase = -1.0;
uniform vec4 _windMainswitch = vec4(1.0, 0.0, 0.0, 0.0); // the kind of wave

#vertex
layout(location=0) in vec3 position;
layout(location=2) in vec2 uv; // 0 at the pole to 1, 0 at the upper edge to 1
out vec3 place, facing;
out vec2 at;
float aside(vec2 at) {
  float p = _Phase < 0.0 ? 5.0*time : _Phase, u = at.x, v = at.y;
  vec4 kinds = vec4(sin(p - 7.0*u), sin(1.3*p - 5.0*u + 1.4*v), 0.7*sin(0.8*p - 4.0*u) + 0.5*sin(1.7*p - 10.0*u), sin(1.1*p - 8.5*u - 1.8*v));
  float moved = 0.16*_WindIMainPow*dot(kinds, _windMainswitch) + 0.04*_smallWaveweight*sin(2.3*p - 16.0*u + 3.0*v) + 0.25*_WindImpulse*sin(0.4*p);
  return u*moved + 0.07*_gravity*sin(9.0*u + 2.0*v); // in a calm it lies in folds
}
void main() {
  float wave = aside(uv), slope = (aside(uv + vec2(0.04, 0.0)) - aside(uv - vec2(0.04, 0.0)))/0.08;
  float hang = 1.15*_gravity;
  vec3 hung = vec3(position.x, position.y - position.z*sin(hang), position.z*cos(hang));
  vec4 world = toWorld*vec4(hung + vec3(wave, _smallWaveBoostH*wave, 0.0), 1.0);
  place = world.xyz;
  facing = mat3(toWorld)*vec3(1.0, 0.12, -slope);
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
  float sun = 0.72 + 0.28*abs(dot(n, toSun)); // it must be found from afar, however it hangs
  vec3 c = _Color.rgb*mix(1.03, 0.88, at.y)*(ambient*(0.75 + 0.25*n.y) + 1.15*sunColor*sun*sun);
  shown = vec4(hazed(c, place), 1.0);
}
