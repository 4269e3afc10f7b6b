// Golf balls: a painted sphere with hollows, lit by its course.
uniform vec4 _Ambient = vec4(1.0); // tints the light from all around
uniform float _LightMulti = 1.0, _Snow = 0.0;
uniform sampler2D _MainTex, _BumpTex, _Reflection; // the last shows the course from the ball, all directions in one picture

#include "include/placed"
void main() {
  vec3 n = normalize(mat3(toWorld)*(texture(_BumpTex, at).rgb*2.0 - 1.0));
  vec3 toEye = normalize(eye - place);
  float sun = 0.5 + 0.5*dot(n, toSun);
  vec3 light = ambient*_Ambient.rgb*(0.85 + 0.25*n.y) + 1.25*sunColor*sun*(0.55 + 0.45*sun); // softer than on the ground: a ball must never look grey
  light *= _LightMulti;
  light *= max(1.0, (0.74 + 0.18*n.y)/dot(light, vec3(0.33))); // nor under a closed sky
  vec3 c = texture(_MainTex, at).rgb*tint.rgb*light;
  c += 0.22*pow(max(dot(reflect(-toEye, n), toSun), 0.0), 30.0) + 0.1*pow(1.0 - max(dot(n, toEye), 0.0), 3.0)*ambient;
  float facing = max(dot(n, toEye), 0.0);
  if (textureSize(_Reflection, 0).x > 1) {
    vec3 way = reflect(-toEye, n);
    vec3 mirrored = textureLod(_Reflection, vec2(atan(way.x, way.z)/6.2831853 + 0.5, acos(clamp(way.y, -1.0, 1.0))/3.1415927), 0.0).rgb;
    c = mix(c, mirrored, 0.05 + 0.35*pow(1.0 - facing, 3.0));
  }
  c *= mix(vec3(1.0), mix(vec3(0.30, 0.36, 0.52), vec3(1.22, 1.16, 1.04), smoothstep(0.25, 0.75, facing)), _Snow); // white on white: a dark rim tells it from the snow
  shown = vec4(fogged(c, place), fade);
}
