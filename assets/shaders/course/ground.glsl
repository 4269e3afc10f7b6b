// The ground of a course, with everything that lies flat on it: shadows, aim marker, rings.
// Software renderers run all branches for every pixel: where none of that lies, BARE leaves it out, PLAIN only markers and rings, and DRY the weather; GRASS is where there is neither sand nor shore.
#include "course/air"
#ifdef BARE
#define PLAIN
#endif
#if QUALITY == 0
#define BY_CORNER // what changes slowly is found at the corners, not at each pixel
#endif
#state order=20 cull=none
uniform sampler2D slopes;
uniform vec4 _Cup = vec4(0.0, 0.0, 0.0, 0.0); // x, z, radius, height of the pole
uniform vec4 _Blob0, _Blob1, _Blob2, _Blob3;    // x, z, radius, strength
uniform vec4 _Cloth;                             // x and z of the flag's far end from the pole
#ifndef PLAIN
// Positions of markers arrive negated; scales are diameters.
uniform float _AimMarkerPosX, _AimMarkerPosY, _AimScale, _AimMarkerMasterAlpha, _AimMarkerBlendOB;
uniform float _TutoMarkerPosX, _TutoMarkerPosY, _TutoMarkerScale, _TutoMarkerAlpha, _TutoMarkerVFXScale, _TutoMarkerVFXAlpha;
uniform float _CircleMasterAlpha, _CircleStartPosX, _CircleStartPosZ;
uniform float _innerCircleR0, _innerCircleR1, _innerCircleR2, _innerCircleR3, _innerCircleR4;
uniform float _innerCircleR0Alpha, _innerCircleR1Alpha, _innerCircleR2Alpha, _innerCircleR3Alpha, _innerCircleR4Alpha;
uniform float _gradMulty0, _gradMulty1, _gradMulty2, _gradMulty3, _gradMulty4;
uniform float _gradDist0, _gradDist1, _gradDist2, _gradDist3, _gradDist4;
uniform float _RingFlash0, _RingFlash1, _RingFlash2, _RingFlash3, _RingFlash4;
uniform vec4 _CircleColor0, _CircleColor1, _CircleColor2, _CircleColor3, _CircleColor4;
uniform vec4 _LineColor0, _LineColor1, _LineColor2, _LineColor3, _LineColor4;
#endif

#vertex
layout(location=0) in vec3 position;
layout(location=1) in vec3 normal;
layout(location=2) in vec2 along;
out vec3 place, facing;
out vec2 line;
#ifdef BY_CORNER
uniform sampler2D grain;
uniform vec4 area;
out vec4 air;
out float cloud;
#endif
void main() {
  place = position;
  facing = normal;
  line = along;
#ifdef BY_CORNER
  air = haze(position);
  cloud = textureLod(grain, position.xz*0.0021 + vec2(time*0.0011, 0.0), 0.0).b;
  vec2 slope = textureLod(slopes, (position.xz - area.xy)*area.zw, 0.0).rg;
  if (along != vec2(0.0)) facing = normalize(vec3(-slope.x, 1.0, -slope.y)); // the hills know theirs
#endif
  gl_Position = toClip*vec4(position, 1.0);
}

#fragment
#ifdef BY_CORNER
in vec4 air;
in float cloud;
#endif
#include "course/turf"
#ifndef DRY
#include "course/mirror"
#endif
in vec3 place, facing;
in vec2 line;
out vec4 shown;

#ifndef PLAIN
float ring(float away, float radius, float width) { return 1.0 - smoothstep(width, 2.0*width, abs(away - radius)); }

vec3 aimMarker(vec3 c, vec2 p, float thin) {
  float away = length(p + vec2(_AimMarkerPosX, _AimMarkerPosY)), r = 0.5*_AimScale, w = max(thin, r*0.018);
  c *= 1.0 - 0.28*_AimMarkerMasterAlpha*smoothstep(1.10*r, 0.98*r, away)*smoothstep(0.70*r, r, away); // lifts the white off light grass
  float a = max(ring(away, r, w), max(0.75*ring(away, 0.55*r, 0.6*w), max(1.0 - smoothstep(0.06*r, 0.06*r + w, away), 0.20*smoothstep(0.2*r, r, away)*step(away, r))));
  return mix(c, mix(vec3(1.0), vec3(1.0, 0.28, 0.22), _AimMarkerBlendOB), a*_AimMarkerMasterAlpha);
}

vec3 tutorialMarker(vec3 c, vec2 p, float thin) {
  vec2 off = p + vec2(_TutoMarkerPosX, _TutoMarkerPosY);
  float away = length(off), r = 0.5*_TutoMarkerScale, w = max(thin, r*0.022), beat = fract(time*0.5);
  float dash = smoothstep(0.25, 0.35, 2.0*abs(fract(atan(off.x, off.y)*12.0/6.2831853 + time*0.15) - 0.5));
  float a = max(ring(away, r, w)*dash, max((1.0 - beat)*ring(away, r*(0.25 + 0.6*beat), 0.8*w), step(away, r)*(0.15 + 0.15*(0.5 + 0.5*sin(time*3.0)))));
  c = mix(c, vec3(1.0, 0.80, 0.16), a*_TutoMarkerAlpha);
  float flash = 0.5*_TutoMarkerVFXScale;
  return mix(c, vec3(1.0, 0.95, 0.70), _TutoMarkerVFXAlpha*max(ring(away, flash, 2.0*w), 0.4*step(away, flash)));
}

// What lies beyond a ring has its colour, up to the next one; behind the last it fades.
void beyondRing(inout vec4 zone, float away, float r, float alpha, float last, float fade, vec4 fill) {
  if (alpha <= 0.0 || away < r) return;
  zone = vec4(fill.rgb, fill.a*alpha*(1.0 - last*clamp((away - r)/max(fade, 0.001), 0.0, 1.0)));
}

vec3 ringLine(vec3 c, float away, float thin, float r, float alpha, vec4 edge, float flash) {
  float line = ring(away, r, max(thin, 0.2));
  return mix(c, edge.rgb, edge.a*alpha*line) + flash*alpha*ring(away, r, max(4.0*thin, 2.0));
}

#endif

float blob(vec2 p, vec4 b) { return 1.0 - b.w*smoothstep(1.0, 0.25, length(p - b.xy)/max(b.z, 0.001)); }

float flagShadow(vec2 p, float pixel) {
  vec2 fall = -toSun.xz/toSun.y, way = normalize(fall), off = p - _Cup.xy, cloth = _Cloth.xy;
  float far = _Cup.w*length(fall), along = dot(off, way), aside = dot(off, vec2(-way.y, way.x)), w = 0.035 + 0.5*pixel;
  float pole = (1.0 - smoothstep(w, w + 0.03 + pixel, abs(aside)))*step(0.0, along)*step(along, far)*min(1.0, 0.05/w + 0.2);
  vec2 end = vec2(dot(cloth, way), dot(cloth, vec2(-way.y, way.x)));
  float t = aside/(abs(end.y) < 0.05 ? 0.05 : end.y), at = along - end.x*t;
  float flag = step(0.0, t)*step(t, 1.0)*smoothstep(far - 0.80 + 0.30*t, far - 0.75 + 0.30*t, at)*(1.0 - smoothstep(far - 0.08, far - 0.03, at));
  return max(pole, flag);
}

#ifndef DRY
// A drop falls into each cell again and again; it leaves a ring that widens.
float drops(vec2 p, float cell, float pixel) {
  vec2 at = floor(p/cell);
  float lot = fract(sin(dot(at, vec2(12.99, 78.23)))*43758.55), beat = time*1.3 + lot, t = fract(beat);
  vec2 middle = 0.3 + 0.4*fract(vec2(lot*71.0, lot*37.0) + floor(beat)*vec2(0.618, 0.382));
  float away = length((fract(p/cell) - middle))*cell, width = 0.010 + pixel;
  return (1.0 - t)*(1.0 - smoothstep(width, 2.2*width, abs(away - 0.28*cell*t)))*clamp(1.0 - 12.0*pixel, 0.0, 1.0);
}

// Rain makes grass greener and lets it gleam along its blades; on level ground it stands in puddles.
vec3 wet(vec3 c, vec3 up, vec4 inside, vec4 fine, float pixel) {
  vec2 p = place.xz;
  vec3 view = normalize(eye - place);
  float grass = smoothstep(0.1, -0.1, inside.z), away = 1.0 - max(dot(view, up), 0.0);
  c = mix(vec3(dot(c, vec3(0.30, 0.59, 0.11))), c, 1.10);
  c += _SkyLow*(0.05 + 0.55*away*away*away)*(0.22 + 0.9*max(fine.r - 0.45, 0.0))*grass;

  float depth = texture(grain, p*0.041).g + 0.05*(fine.g - 0.5), far = length(eye - place);
  float stands = smoothstep(0.980, 0.996, up.y)*smoothstep(-1.0, -3.0, inside.y)*smoothstep(-0.4, -1.6, inside.z);
#ifndef BARE
  if (_Blob0.z > 0.0) stands *= smoothstep(0.8, 1.2, length(p - _Blob0.xy));
  if (_Blob1.z > 0.0) stands *= smoothstep(0.8, 1.2, length(p - _Blob1.xy));
#endif
  // From afar so many would be a pattern.
  float near = smoothstep(30.0, 10.0, far)*smoothstep(9.0, 3.0, eye.y - place.y);
  depth -= 0.16*(1.0 - stands); // it gets shallow towards a slope, and ends nowhere in a line
  c *= 1.0 - 0.20*near*smoothstep(0.650, 0.735, depth)*smoothstep(0.0, 0.3, stands);
  float puddle = near*smoothstep(0.71, 0.80, depth)*smoothstep(0.0, 0.3, stands);
  // From above one sees the drowned grass, from the side the sky with its clouds, and from low down the dark trees.
  float mirrors = 0.12 + 0.60*pow(1.0 - view.y, 2.4);
  vec3 ripple = normalize(vec3(0.10*(fine.g - 0.5), 1.0, 0.10*(fine.b - 0.5)));
  vec3 mirror = mix(c*0.95 + 0.05, 1.10*reflected(reflect(-view, ripple)), smoothstep(0.03, 0.15, view.y));
  c = mix(c, mix(c*vec3(0.58, 0.68, 0.72), mirror, mirrors), puddle);
#if QUALITY > 1
  c += mix(0.07*grass, 0.22, puddle)*max(drops(p, 0.55, pixel), drops(p + 0.21, 0.38, pixel));
#endif
  return c;
}
#endif

void main() {
  float pixel = length(fwidth(place.xz))*0.7, thin = max(length(fwidth(place.xz))*0.6, 0.002);
#ifndef BARE
  float toCup = length(place.xz - _Cup.xy);
  if (toCup < _Cup.z) discard;
#endif
  vec3 n = normalize(facing);
#ifndef BY_CORNER
  if (outer < 0.5) {
    vec2 slope = texture(slopes, (place.xz - area.xy)*area.zw).rg;
    n = normalize(vec3(-slope.x, 1.0, -slope.y));
  }
#endif
  vec4 inside, fine;
  vec3 c = turf(place.xz, line, n.y, place.y, pixel, inside, fine);
#ifndef BARE
  c = mix(c, vec3(0.98), 0.9*smoothstep(_Cup.z + 0.035, _Cup.z + 0.02, toCup)*step(0.001, _Cup.z));
#endif

  // Steeper for the light only: it makes the breaks of a green readable.
  vec3 shape = n;
  shape.xz *= 1.0 + 2.2*smoothstep(-3.0, 0.0, inside.y);
  shape.xz += (fine.ga - 0.5)*0.10*clamp(1.0 - 2.0*pixel, 0.0, 1.0);
  shape = normalize(shape);
  c = sunlit(c, shape, place.xz, pixel, fine);
#ifndef DRY
  if (_Wet > 0.0) c = mix(c, wet(c, n, inside, fine, pixel), _Wet);
#endif

#ifndef BARE
  c *= blob(place.xz, _Blob0)*blob(place.xz, _Blob1)*blob(place.xz, _Blob2)*blob(place.xz, _Blob3);
  if (_Cup.w > 0.05) c *= 1.0 - 0.42*(1.0 - closed())*flagShadow(place.xz, pixel);
#endif
#ifndef PLAIN
  if (_AimMarkerMasterAlpha > 0.0) c = aimMarker(c, place.xz, thin);
  if (_TutoMarkerAlpha + _TutoMarkerVFXAlpha > 0.0) c = tutorialMarker(c, place.xz, thin);
  if (_CircleMasterAlpha > 0.0) {
    float away = length(place.xz - vec2(_CircleStartPosX, _CircleStartPosZ)), a = _CircleMasterAlpha;
    vec4 zone = vec4(0.0);
    beyondRing(zone, away, _innerCircleR0, _innerCircleR0Alpha*a, _gradMulty0, _gradDist0, _CircleColor0);
    beyondRing(zone, away, _innerCircleR1, _innerCircleR1Alpha*a, _gradMulty1, _gradDist1, _CircleColor1);
    beyondRing(zone, away, _innerCircleR2, _innerCircleR2Alpha*a, _gradMulty2, _gradDist2, _CircleColor2);
    beyondRing(zone, away, _innerCircleR3, _innerCircleR3Alpha*a, _gradMulty3, _gradDist3, _CircleColor3);
    beyondRing(zone, away, _innerCircleR4, _innerCircleR4Alpha*a, _gradMulty4, _gradDist4, _CircleColor4);
    // Violet over green would be grey: the grass keeps its light and shade, and gives its colour away.
    float bright = dot(c, vec3(0.30, 0.59, 0.11));
    c = mix(mix(c, vec3(bright), zone.a*zone.a), zone.rgb*(0.60 + 0.75*bright), zone.a);
    c = ringLine(c, away, thin, _innerCircleR0, _innerCircleR0Alpha*a, _LineColor0, _RingFlash0);
    c = ringLine(c, away, thin, _innerCircleR1, _innerCircleR1Alpha*a, _LineColor1, _RingFlash1);
    c = ringLine(c, away, thin, _innerCircleR2, _innerCircleR2Alpha*a, _LineColor2, _RingFlash2);
    c = ringLine(c, away, thin, _innerCircleR3, _innerCircleR3Alpha*a, _LineColor3, _RingFlash3);
    c = ringLine(c, away, thin, _innerCircleR4, _innerCircleR4Alpha*a, _LineColor4, _RingFlash4);
  }
#endif
#ifdef BY_CORNER
  shown = vec4(behind(air, c), 1.0);
#else
  shown = vec4(hazed(c, place), 1.0);
#endif
}
