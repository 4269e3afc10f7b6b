// Lakes and the sea: depth, ripples, the reflected sky, sparkles and foam along the shore.
#include "course/air"
#state order=40 cull=none
uniform sampler2D distances, grain;
uniform vec4 area;
uniform vec3 shallow, deep;
uniform float _ReflectionIntensity = 1.0; // bad weather dims what the water shows
uniform float wide; // metres from the shore in which the colour deepens

#vertex
layout(location=0) in vec3 position;
out vec3 place;
void main() {
  place = position;
  gl_Position = toClip*vec4(position, 1.0);
}

#fragment
#include "course/mirror"
in vec3 place;
out vec4 shown;

void main() {
  vec2 p = place.xz, uv = (p - area.xy)*area.zw, past = max(abs(uv - 0.5) - 0.497, 0.0);
  float beyond = clamp((past.x + past.y)*40.0, 0.0, 1.0), shore = mix(texture(distances, uv).a, 60.0, beyond);
  if (shore < -1.6) discard; // or the sheet shows through hollows beyond the shore
  vec3 toEye = normalize(eye - place);
  vec2 size = fwidth(p);
  float pixel = max(size.x, size.y), close = clamp(1.3 - 1.1*pixel, 0.0, 1.0), middle = clamp(1.3 - 0.22*pixel, 0.0, 1.0);
  vec2 slow = (texture(grain, p*0.021 + time*vec2(0.004, 0.003)).bg - 0.5)*middle;
  vec2 quick = (texture(grain, p.yx*0.083 - time*vec2(0.011, -0.008)).gb - 0.5)*close;
  vec3 n = normalize(vec3(slow.x*0.10 + quick.x*0.13, 1.0, slow.y*0.10 + quick.y*0.13));

  float depth = 1.0 - exp(-max(shore, 0.0)/wide);
  vec3 c = mix(shallow, deep, clamp(depth + 0.22*depth*(texture(grain, p*0.0043).b - 0.5), 0.0, 1.0));
  c *= mix(vec3(1.0), vec3(0.66, 0.74, 0.80), _Wet)*mix(vec3(1.0), vec3(0.78, 0.86, 1.0), _Snow)*(1.0 + 0.16*slow.x + 0.14*quick.x);
  c = mix(c, dot(c, vec3(0.30, 0.59, 0.11))*vec3(0.94, 1.03, 1.07), 0.62*_Wet); // a closed sky takes the blue
  float mirror = 0.02 + 0.85*pow(1.0 - max(dot(toEye, n), 0.0), 4.5);
  c = mix(c, reflected(reflect(-toEye, n)), clamp(mirror, 0.0, 0.72)*_ReflectionIntensity);

  vec3 glint = normalize(vec3(slow.x*0.7 + quick.x*1.1, 1.0, slow.y*0.7 + quick.y*1.1));
  c += sunColor*1.1*close*pow(max(dot(reflect(-toEye, glint), toSun), 0.0), 120.0);
  c += vec3(0.055, 0.075, 0.07)*middle*smoothstep(0.10, 0.26, slow.y + 0.8*quick.y);

  float frayed = texture(grain, p*0.12 + quick*0.12 + time*0.006).g - 0.5, wave = 0.35*sin(time*0.9 + p.x*0.05 + p.y*0.04);
  float foam = 0.92*smoothstep(0.25, -0.35, shore - 0.75 + frayed*1.7 + wave);
  float second = 0.50*smoothstep(0.26, 0.05, abs(shore - 2.6 + wave*1.4 + frayed*2.6))*smoothstep(4.0, 2.0, pixel);
  float third = 0.28*smoothstep(0.22, 0.03, abs(shore - 5.0 - wave*1.8 + frayed*3.6))*smoothstep(2.0, 1.0, pixel);
  c = mix(c, vec3(0.97, 1.0, 1.0), clamp(max(foam, max(second, third)), 0.0, 0.95)*(1.0 - beyond));
  shown = vec4(hazed(c, place), 1.0);
}
