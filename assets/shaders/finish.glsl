// Brings a camera's picture to the screen: smooth edges, a little more contrast, darker corners.
uniform sampler2D image;
uniform vec2 pixel;
uniform float depth, turned;
#ifdef RAIN
uniform vec4 drops[14]; // place, radius as a part of the height, strength
uniform vec4 trails[4], trailEnds[4]; // where one began and a place on its way; the drop at its end
uniform vec4 counts; // drops, trails
#endif

#vertex
layout(location=0) in vec2 corner;
out vec2 at;
void main() {
  at = vec2(corner.x, turned > 0.5 ? 1.0 - corner.y : corner.y);
  gl_Position = vec4(corner*2.0 - 1.0, 0.0, 1.0);
}

#fragment
in vec2 at;
out vec4 shown;

float bright(vec4 c) { return dot(c.rgb, vec3(0.30, 0.59, 0.11)); }

// Finds the direction of an edge from the four corners around the pixel, and blends along it.
vec4 smoothed(vec4 middle) {
  vec4 a = texture(image, at + pixel*vec2(-0.5, -0.5)), b = texture(image, at + pixel*vec2(0.5, -0.5));
  vec4 c = texture(image, at + pixel*vec2(-0.5, 0.5)), d = texture(image, at + pixel*vec2(0.5, 0.5));
  float la = bright(a), lb = bright(b), lc = bright(c), ld = bright(d), lm = bright(middle);
  float low = min(lm, min(min(la, lb), min(lc, ld))), high = max(lm, max(max(la, lb), max(lc, ld)));
  if (high - low <= max(0.04, high*0.11)) return middle;
  vec2 along = vec2((lc + ld) - (la + lb), (la + lc) - (lb + ld));
  along = clamp(along/(min(abs(along.x), abs(along.y)) + max((la + lb + lc + ld)*0.03, 0.008)), -6.0, 6.0)*pixel;
  vec4 near = 0.5*(texture(image, at - along/6.0) + texture(image, at + along/6.0));
  vec4 wide = near*0.5 + 0.25*(texture(image, at - along*0.5) + texture(image, at + along*0.5));
  float l = bright(wide);
  return l < low || l > high ? near : wide;
}

#ifdef RAIN
// How near a point is to a streak of water that widens from one end to the other.
float streak(vec2 p, vec2 a, vec2 b, float from, float to) {
  vec2 way = b - a;
  float along = clamp(dot(p - a, way)/max(dot(way, way), 1e-6), 0.0, 1.0);
  return smoothstep(1.0, 0.4, length(p - a - way*along)/max(mix(from, to, along), 1e-5));
}

// In a drop the picture stands small and upside down.
vec3 rained(vec3 c) {
  vec2 aspect = vec2(pixel.y/pixel.x, 1.0);
  for (int i = 0; i < int(counts.y); i++) {
    vec4 d = trailEnds[i], t = trails[i]*aspect.xyxy;
    float water = max(streak(at*aspect, t.xy, t.zw, 0.0, 0.30*d.z), streak(at*aspect, t.zw, d.xy*aspect, 0.30*d.z, 0.65*d.z));
    if (water > 0.0) c = mix(c, textureLod(image, at + vec2(0.012, 0.02)*water, 0.0).rgb*0.97 + 0.05*water, d.w*water);
  }
  for (int i = 0; i < int(counts.x); i++) {
    vec4 d = drops[i];
    vec2 to = (at - d.xy)*aspect/d.z;
    if (dot(to, to) > 1.0) continue;
    // Uneven and soft, or it would be taken for a ball.
    float around = atan(to.y, to.x), far = length(to)*(1.15 + 0.10*sin(2.0*around + 90.0*d.x) + 0.05*sin(3.0*around + 70.0*d.y));
    vec2 off = -to*d.z/aspect*(1.6 + 2.5*far*far);
    c = mix(c, textureLod(image, at + off, 0.0).rgb*0.97 - 0.10*to.y*far, 0.75*d.w*smoothstep(1.0, 0.55, far));
  }
  return c;
}
#endif

void main() {
  vec4 c = texture(image, at);
#if QUALITY > 0
  c = smoothed(c);
#endif
#ifdef RAIN
  c.rgb = rained(c.rgb);
#endif
  if (depth > 0.5) {
    c.rgb = mix(c.rgb, c.rgb*c.rgb*(3.0 - 2.0*c.rgb), 0.12);
    vec2 off = at - 0.5;
    c.rgb *= 1.0 - 0.22*dot(off, off);
  }
  shown = c;
}
