// The light around everything. Colours are lit as they are shown, without tone mapping: keep them below 1.
uniform vec3 eye, toSun, sunColor, ambient;
uniform vec4 fogColor;
uniform vec2 fogRange;
uniform float fade; // the alpha of everything; below 1 only on a canvas

vec3 daylight(vec3 normal) {
  float sun = 0.5 + 0.5*dot(normal, toSun);
  return ambient*(0.75 + 0.25*normal.y) + 1.15*sunColor*sun*sun;
}

vec3 lit(vec3 color, vec3 normal) { return color*daylight(normal); }

// At most 82 percent, or far hills become flat.
vec3 fogged(vec3 color, vec3 place) {
  float t = clamp((length(place - eye) - fogRange.x)/max(fogRange.y - fogRange.x, 0.001), 0.0, 1.0);
  return mix(color, fogColor.rgb, 0.82*t*(2.0 - t));
}
