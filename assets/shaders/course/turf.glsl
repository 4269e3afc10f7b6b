// The colour and light of the ground at a point. Grass blades ask it at their roots and melt into the ground.
#include "course/air"
uniform sampler2D distances; // metres inside fairway, green, bunker, water
uniform sampler2D light;     // shadow, hollow, metres inside path and tall grass
uniform sampler2D grain;     // grass strokes, clumps, soft clouds, sand ripples
uniform vec4 area, fineArea; // left, near, one by width and depth
#ifdef HILLS
const float outer = 1.0;
#elif defined(PLAIN)
const float outer = 0.0;
#else
uniform float outer;         // 1 beyond the fine ground, where none of the pictures reach
#endif
uniform vec3 fairway1, fairway2, rough1, rough2, roughFar, green1, green2, sand1, sand2, rock1, rock2;
uniform vec4 tallGrass;      // and its share

float band(float x, float blur) { return smoothstep(-blur, blur, abs(fract(x) - 0.5)*4.0 - 1.0); }

// line: metres along and beside the line; up: of the normal; pixel: metres that one covers.
vec3 turf(vec2 p, vec2 line, float up, float height, float pixel, out vec4 inside, out vec4 fine) {
  inside = outer > 0.5 ? vec4(-40.0) : texture(distances, (p - area.xy)*area.zw);
  vec4 masks = outer > 0.5 ? vec4(0.0, 1.0, 0.0, 0.0) : texture(light, (p - fineArea.xy)*fineArea.zw);
  fine = texture(grain, p*0.31);
  vec4 wide = texture(grain, p*0.023);
#if LEVEL > 301
  vec4 widest = texture(grain, p*0.0061 + 0.3), finest = texture(grain, p*1.05);
#else
  vec4 widest = wide, finest = fine;
#endif
  float close = clamp(1.0 - 3.0*pixel, 0.0, 1.0), ragged = (fine.r - 0.5)*0.55*close;
  // The edge's own width, not the pixel's size on the ground: far strips stay crisp across the view.
  vec4 w = min(fwidth(inside)*0.75 + 0.03, vec4(4.0));
  vec2 step = fwidth(line);
  float onFairway = smoothstep(-w.x, w.x, inside.x + ragged), onGreen = smoothstep(-w.y, w.y, inside.y + ragged*0.25);

  vec3 c = mix(rough1, rough2, smoothstep(0.30, 0.72, wide.g*0.55 + widest.b*0.55 - 0.05));
  c = mix(c, roughFar, 0.75*smoothstep(5.0, 7.9, -inside.x + wide.g*2.0 - 1.0));
  float tall = outer > 0.5 ? smoothstep(0.62, 0.78, wide.b*0.4 + widest.g*0.6)
    : smoothstep(-0.5 - 0.5*pixel, 0.7 + 0.5*pixel, (masks.a - 0.5)*8.0 + ragged*2.0);
  c = mix(c, tallGrass.rgb*(0.70 + 0.42*wide.g), tall*tallGrass.a);
  c *= 0.80 + 0.40*mix(0.5, fine.r, 0.35 + 0.65*close) + 0.16*(wide.g - 0.5);

  float firstCut = smoothstep(-w.x - 0.25, w.x + 0.25, inside.x + 2.3 + ragged*1.5);
  c = mix(c, mix(rough2, fairway1, 0.42)*(0.88 + 0.24*fine.r), firstCut*0.85);
  vec3 mown = mix(fairway1, fairway2, 0.72*band(line.y/13.0, clamp(step.y*0.35, 0.03, 1.0)) + 0.28*band(line.x/30.0, clamp(step.x*0.20, 0.02, 1.0)));
#if LEVEL > 301
  float blade = mix(0.5, 0.62*fine.r + 0.38*finest.r, close);
  mown *= mix(vec3(0.92, 0.98, 1.10), vec3(1.08, 1.02, 0.90), blade); // one hue from dark to light would look like plastic
  c = mix(c, mown*(0.80 + 0.40*blade + 0.20*(wide.b - 0.5) + 0.12*(wide.g - 0.5)), onFairway);
#else
  c = mix(c, mown*(0.93 + 0.14*mix(0.5, fine.r, close) + 0.08*(wide.b - 0.5)), onFairway);
#endif
  float rim = inside.x*1.6 + 0.3;
  c *= 1.0 - 0.16*exp(-rim*rim)*clamp(1.0 - 0.8*pixel, 0.0, 1.0);

  float onFringe = smoothstep(-w.y, w.y, inside.y + 1.9 + ragged*0.6);
  c = mix(c, mix(fairway2, green2, 0.45)*(0.93 + 0.14*fine.r), onFringe);
  float blur = clamp((step.x + step.y)*0.8, 0.03, 1.0);
  vec3 green = mix(green1, green2, 0.5*(band((line.x + line.y)/5.2, blur) + band((line.x - line.y)/5.2, blur)));
  green *= 0.91 + 0.18*mix(0.5, finest.r, clamp(1.0 - 9.0*pixel, 0.0, 1.0)) + 0.05*(fine.g - 0.5) + 0.10*(wide.b - 0.5);
  c = mix(c, green, onGreen);

  float edge = 0.5*pixel + 0.03, path = smoothstep(-edge, edge, (masks.b - 0.5)*8.0 + ragged*0.5)*(outer > 0.5 ? 0.0 : 1.0);
  c = mix(c, mix(sand2*0.86, sand1*0.93, 0.4 + 0.5*fine.g), 0.92*path*(1.0 - onFairway));

  float steep = smoothstep(0.80, 0.66, up + (wide.g - 0.5)*0.16)*(1.0 - onGreen);
#if LEVEL > 301
  float layers = texture(grain, vec2(height*0.11 + wide.b*0.25, (p.x + p.y)*0.006)).g;
#else
  float layers = wide.g;
#endif
  c = mix(c, mix(rock2, rock1, smoothstep(0.25, 0.75, layers*0.7 + wide.g*0.35))*(0.86 + 0.28*fine.g), steep);

#ifndef GRASS
  float beach = smoothstep(-0.45 - w.w, 0.45 + w.w, inside.w + 1.6 + (wide.g - 0.5)*0.6 + ragged)*(1.0 - steep);
  c = mix(c, mix(sand2, sand1, 0.35 + 0.4*fine.a), beach);
  c = mix(c, c*vec3(0.70, 0.72, 0.70), smoothstep(-0.9, 0.2, inside.w)*beach);

  float onSand = smoothstep(-w.z, w.z, inside.z + ragged*0.5);
  if (inside.z > -2.0) {
    // A cut edge of turf with a bright crest; below it dark earth, its shadow, and sand with the marks of the rake.
    float rim = inside.z + ragged*0.5, sharp = clamp(1.2 - 6.0*pixel, 0.0, 1.0), crest = (rim + 0.45)*3.5, cut = (rim + 0.05)*5.0;
    c *= 1.0 + (0.22*exp(-crest*crest) - 0.30*exp(-cut*cut))*(1.0 - onSand);
    vec3 sand = mix(sand2, sand1, 0.70 + 0.45*(fine.a - 0.5)*clamp(1.0 - 4.0*pixel, 0.0, 1.0))*vec3(1.05, 0.975, 0.97);
    sand *= 1.0 + mix(0.022, 0.060, smoothstep(3.0, 14.0, length(eye.xz - p)))*sin(dot(p, vec2(0.35, 0.94))*26.0 + 9.0*wide.b + 2.2*fine.b)*(0.6 + 0.8*fine.g)*sharp;
#if LEVEL > 301
    sand *= 0.93 + 0.14*texture(grain, p*2.7).a*sharp + 0.07*(1.0 - sharp);
#endif
    float shaded = smoothstep(0.45, -0.20, texture(distances, (p + normalize(toSun.xz)*1.1 - area.xy)*area.zw).z);
    sand = mix(sand, sand*vec3(0.66, 0.60, 0.62), shaded);
    sand = mix(sand, vec3(0.42, 0.30, 0.17), 0.85*smoothstep(0.22 + 0.5*pixel, 0.02, rim));
    c = mix(c, sand, onSand);
  }
#endif

#ifndef DRY
  if (_Snow > 0.0) {
    // Mown grass keeps its green, or the hole can't be read.
    float cut = max(smoothstep(-1.5, 0.5, inside.x), smoothstep(-2.0, 0.0, inside.y));
    float cover = mix(0.92, 0.30, cut)*smoothstep(0.62, 0.80, up)*clamp(0.90 + (texture(grain, p*0.047).g - 0.42)*0.9, 0.0, 1.0);
    c = mix(c, vec3(0.88, 0.93, 0.99), _Snow*cover);
  }
#endif
  return c;
}

// Under a closed sky a third of each shadow is left.
float closed() {
#ifdef DRY
  return 0.0;
#else
  return 0.67*max(_Wet, _Snow);
#endif
}

vec3 sunlit(vec3 color, vec3 normal, vec2 p, float pixel, vec4 fine) {
  vec2 map = outer > 0.5 ? vec2(0.0, 1.0) : texture(light, (p - fineArea.xy)*fineArea.zw).rg;
#ifdef BY_CORNER
  float clump = fine.b, clouds = cloud;
#else
  float clump = texture(grain, p*0.13).g, clouds = texture(grain, p*0.0021 + vec2(time*0.0011, 0.0)).b;
#endif
  // Blurred ellipses become leafy shadows.
  float shade = 0.96*map.r + 0.50*(clump - 0.5) + 0.75*(fine.g - 0.5)*clamp(1.0 - 2.0*pixel, 0.0, 1.0) - 0.03;
  shade = smoothstep(0.36, 0.60, shade)*smoothstep(0.0, 0.12, map.r);
  // Level ground is equally bright under a low and a high sun; slopes show the difference.
  float sunny = mix(clamp(0.89*dot(normal, toSun)/max(toSun.y, 0.3), 0.0, 1.35), 0.92, 0.25)*(1.0 - 0.8*shade*(1.0 - closed()));
  sunny *= 1.0 - 0.30*smoothstep(0.56, 0.74, clouds);
  color *= 1.0 - 0.22*_Wet;
  return color*(ambient*(0.55 + 0.45*map.g)*(0.75 + 0.25*normal.y) + sunColor*sunny*(0.8 + 0.2*map.g));
}
