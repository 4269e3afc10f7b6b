// Trees, bushes, flowers and rocks. Leaf cards always face the camera; a ramp gives each material its colours.
#include "course/air"
#state order=5 cull=none
uniform sampler2D leaves, ramps;
uniform vec3 cameraRight, cameraUp;
uniform vec4 _WindDirection = vec4(1.0, 0.0, 1.0, 0.0);
uniform float _GlobalWind = 0.5;
uniform float _ClearTo = 3.7; // metres before the camera
uniform vec4 _Sight = vec4(0.0); // the ball, and how many metres around it show through what stands before it

#vertex
layout(location=0) in vec3 position;
layout(location=1) in vec3 corner; // from the middle of a card, in the picture's plane; 0 for solid parts
layout(location=2) in vec2 uv;
layout(location=3) in vec4 look;   // light, hue, row of the ramps, sway
out vec3 place;
out vec2 at;
out vec4 data;
void main() {
  vec3 off = cameraRight*corner.x + cameraUp*corner.y;
  float sway = sin(time*1.7 + position.x*0.35 + position.z*0.27) + 0.5*sin(time*4.1 + position.x*1.9 + position.y);
  place = position + off;
  place.xz += _WindDirection.xz*_GlobalWind*0.2*sway*look.w;
  at = uv;
  data = look;
  data.x = clamp(look.x + 0.10*dot(off, toSun)/max(length(corner.xy), 1e-3), 0.0, 1.0);
  gl_Position = toClip*vec4(place, 1.0);
}

#fragment
in vec3 place;
in vec2 at;
in vec4 data;
out vec4 shown;
void main() {
  // Leaves and trunks right before the camera would hide the ball. The grain lets them dissolve without sorting.
  if (smoothstep(_ClearTo - 0.6, _ClearTo, length(place - eye)) <= speckle(gl_FragCoord.xy)) discard;
  vec3 sight = _Sight.xyz - eye, off = place - eye;
  float part = dot(off, sight)/max(dot(sight, sight), 1e-6);
  if (part > 0.0 && part < 1.0 && length(off - sight*part) < _Sight.w*part*(0.8 + 0.4*speckle(gl_FragCoord.xy))) discard;
  vec2 leaf = texture(leaves, at).ra; // grey, alpha
  vec2 dx = dFdx(at)*vec2(1024.0, 512.0), dy = dFdy(at)*vec2(1024.0, 512.0);
  float mip = max(0.0, 0.5*log2(max(dot(dx, dx), dot(dy, dy))));
  if (leaf.y*(1.0 + 0.30*mip) < 0.42) discard; // without the mip level distant crowns go bald
  float light = clamp(data.x*(0.62 + 0.50*leaf.x) + 0.12*(leaf.x - 0.78), 0.01, 0.99);
  vec3 c = texture(ramps, vec2(light, data.z)).rgb*mix(vec3(0.90, 0.97, 1.06), vec3(1.10, 1.03, 0.90), data.y);
  c *= mix(vec3(1.0), vec3(0.80, 0.86, 0.90), _Wet)*mix(vec3(1.0), vec3(0.88, 0.93, 1.0), _Snow);
  c = mix(c, vec3(0.92, 0.95, 1.0), _Snow*smoothstep(0.34, 0.66, light + 0.10*(leaf.x - 0.7)));
  shown = vec4(hazed(c, place), 1.0);
}
