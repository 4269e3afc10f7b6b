// Rain and snow, wrapped into a box around the camera.
#include "course/air"
#state blend=alpha cull=none order=110
uniform vec3 cameraRight, cameraUp;
uniform vec4 _WindDirection = vec4(1.0, 0.0, 1.0, 0.0);

#vertex
layout(location=0) in vec3 position; // 0 to 1 in the box
layout(location=2) in vec2 corner;
out vec2 at;
out float seen, low;
void main() {
  const vec3 box = vec3(14.0, 11.0, 14.0);
  bool snow = _Snow > 0.0;
  vec3 speed = snow ? vec3(_WindDirection.x*1.2 + 0.3*sin(time + position.x*40.0), -1.5, _WindDirection.z*1.2) : vec3(_WindDirection.x*2.0, -17.0, _WindDirection.z*2.0);
  vec3 off = position*box + speed*time - eye, p = eye + off - box*floor(off/box) - 0.5*box;
  float far = length(p - eye);
  seen = smoothstep(0.7, 2.5, far)*smoothstep(7.0, 4.0, far);
  vec3 way = normalize(speed);
  // Seen against the ground a flake must not be taken for the ball.
  low = snow ? smoothstep(0.9, -0.3, p.y - eye.y) : 0.0;
  p += snow ? mix(0.028, 0.011, low)*(cameraRight*corner.x + cameraUp*corner.y) : 0.006*normalize(cross(way, p - eye))*corner.x + 0.34*way*corner.y;
  at = corner;
  gl_Position = toClip*vec4(p, 1.0);
}

#fragment
in vec2 at;
in float seen, low;
out vec4 shown;
void main() { shown = vec4(0.93, 0.96, 1.0, seen*(_Snow > 0.0 ? smoothstep(1.0, 0.3, length(at))*mix(1.0, 0.5, low) : 0.42*(1.0 - abs(at.y)))); }
