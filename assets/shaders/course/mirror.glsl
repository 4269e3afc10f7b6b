// What still water shows of the sky.
uniform sampler2D panorama;

vec3 reflected(vec3 way) {
  way.y = abs(way.y);
  float up = min(degrees(asin(clamp(way.y, 0.0, 1.0))), 51.0);
  vec4 far = textureLod(panorama, vec2(atan(way.x, way.z)/6.2831853 + 0.5, (52.0 - up)/54.0), 0.0);
  return sky(way)*(1.0 - 0.8*far.a) + 0.8*far.rgb;
}
