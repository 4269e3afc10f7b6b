// Polished metal: it mirrors a bright sky, a dark horizon and the light of the ground.
uniform vec4 _Dark = vec4(0.5, 0.5, 0.5, 1.0);

#include "include/facing"
void main() {
  vec3 n = normalize(facing);
  vec3 toEye = normalize(eye - place);
  vec3 mirrored = reflect(-toEye, n);
  float sky = smoothstep(-0.1, 0.5, mirrored.y), ground = smoothstep(-0.2, -0.8, mirrored.y);
  vec3 c = mix(_Dark.rgb, _Color.rgb, clamp(0.42 + 0.58*sky + 0.5*ground, 0.0, 1.0));
  c *= 0.82 + 0.3*(0.5 + 0.5*dot(n, toSun));
  c += 0.5*smoothstep(0.88, 0.95, dot(mirrored, toSun)) + 0.16*pow(1.0 - max(dot(n, toEye), 0.0), 2.0);
  float side = dot(mirrored, normalize(cross(toEye, vec3(0.0, 1.0, 0.0)))); // a bright window stands at the left
  c += 0.24*smoothstep(0.5, 0.56, side)*(1.0 - smoothstep(0.74, 0.8, side));
  shown = vec4(c, fade);
}
