// Tufts of grass around the ball. A blade has the colour of the ground at its root, which its corners find: at each pixel that would take many times longer.
#include "course/air"
#define PLAIN
#state order=10 cull=none
uniform vec4 _WindDirection = vec4(1.0, 0.0, 1.0, 0.0);
uniform vec4 _Sight; // the ball
uniform float _GlobalWind = 0.5;

#vertex
#define fwidth(x) ((x)*0.0)
#include "course/turf"
layout(location=0) in vec3 position;
layout(location=2) in vec2 tip;  // 0 at the root to 1, a random shade
layout(location=3) in vec4 root; // x, z, metres along and beside the line
out vec3 place, ground;
out vec2 up;
void main() {
  place = position;
  // Right before the camera a blade would be a spike across the picture.
  float near = smoothstep(3.2, 1.2, length(position - eye));
  // Nor may it hide the ball: it bends out of the way from the eye there.
  vec3 way = _Sight.xyz - eye, to = position - eye;
  float before = smoothstep(0.42, 0.16, length(to - way*clamp(dot(to, way)/max(dot(way, way), 0.001), 0.0, 1.0)));
  place = mix(place, vec3(root.x, position.y - tip.x*0.3, root.y), max(near, before));
  place.xz += _WindDirection.xz*_GlobalWind*0.12*sin(time*2.3 + root.x*0.8 + root.y*0.6)*tip.x*tip.x;
  vec4 inside, fine;
  ground = sunlit(turf(root.xy, root.zw, 1.0, position.y, 0.05, inside, fine), vec3(0.0, 1.0, 0.0), root.xy, 0.05, vec4(0.5));
  up = tip;
  gl_Position = toClip*vec4(place, 1.0);
}

#fragment
in vec3 place, ground;
in vec2 up;
out vec4 shown;
void main() {
  vec3 c = ground*mix(0.74, 1.22, up.x)*(0.92 + 0.16*up.y);
  shown = vec4(hazed(c + vec3(0.05, 0.05, 0.0)*up.x*up.x, place), 1.0);
}
