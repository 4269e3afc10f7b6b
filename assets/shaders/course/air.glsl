// Sky, haze and weather that all parts of a course share. Colours are lit as they are shown: keep them below 1.
uniform vec3 eye, toSun, sunColor, ambient;
uniform vec2 fogRange;
uniform float time;
uniform vec3 _SkyTop = vec3(0.24, 0.59, 0.92), _SkyLow = vec3(0.77, 0.92, 0.98);
uniform float _Wet = 0.0, _Snow = 0.0;

// An even grain from 0 to 1, by which things dissolve without being sorted.
float speckle(vec2 pixel) { return fract(52.98*fract(dot(pixel, vec2(0.0671, 0.0058)))); }

// The sky without clouds and hills.
vec3 sky(vec3 way) {
  vec3 c = mix(_SkyLow, _SkyTop, 1.0 - exp(-3.4*max(way.y, 0.0)));
  float near = max(dot(way, toSun), 0.0);
  return c + (1.0 - 0.8*max(_Wet, _Snow))*vec3(1.0, 0.82, 0.55)*(0.16*pow(near, 6.0) + 0.25*pow(near, 60.0));
}

// Far things take the colour of the sky behind them, so hills dissolve without an edge.
vec4 haze(vec3 place) {
  vec3 way = place - eye;
  float far = length(way), t = clamp((far - fogRange.x)/max(fogRange.y - fogRange.x, 0.001), 0.0, 1.0);
  way /= far;
  way.y = abs(way.y)*0.25 + 0.01;
  return vec4(sky(normalize(way)), 0.82*t*(2.0 - t));
}

vec3 behind(vec4 haze, vec3 color) {
  color = mix(color, haze.rgb, haze.a);
  return mix(vec3(dot(color, vec3(0.30, 0.59, 0.11))), color, 1.06);
}

vec3 hazed(vec3 color, vec3 place) { return behind(haze(place), color); }
