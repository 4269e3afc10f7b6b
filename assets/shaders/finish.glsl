// Brings a camera's picture to the screen: smooth edges, a little more contrast, darker corners.
uniform sampler2D image;
uniform vec2 pixel;
uniform float depth, turned;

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

void main() {
  vec4 c = texture(image, at);
#if QUALITY > 0
  c = smoothed(c);
#endif
  if (depth > 0.5) {
    c.rgb = mix(c.rgb, c.rgb*c.rgb*(3.0 - 2.0*c.rgb), 0.12);
    vec2 off = at - 0.5;
    c.rgb *= 1.0 - 0.22*dot(off, off);
  }
  shown = c;
}
