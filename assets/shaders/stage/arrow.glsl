// A flat arrow that swings over a scale. The square lies still: the ball is in the middle of its lower edge.
#state blend=alpha cull=none depth=none order=210
uniform float _IsScale = 0.0;
uniform float _ArrowPos = 0.0, _ArrowDir = 1.0, _RangeDiv = 0.26; // 0.0082 for each degree; the way it swings; its whole range
uniform float _MaskPos = 0.0, _DirMask = 0.0, _MoveRange = 0.4;   // the light that the arrow throws on the scale
const float cTurn = 2.1285; // from there to radians

#include "include/flat"
float soft(float inside) { return clamp(inside/fwidth(inside) + 0.5, 0.0, 1.0); }

vec4 over(vec4 below, vec3 c, float a) { return vec4(mix(below.rgb, c, a/max(a + below.a*(1.0 - a), 1e-4)), a + below.a*(1.0 - a)); }

vec4 drawScale(vec2 p)
{
  float half_ = 0.5*_RangeDiv*cTurn, far = length(p), turn = atan(p.x, p.y), band = soft(0.05 - abs(far - 0.91));
  float within = soft((half_ + 0.03 - abs(turn))*far), lit = _MaskPos/max(0.16*_MoveRange, 1e-4)*half_;
  // Brighter where the arrow is, and behind it for as long as it is fast.
  float behind = (lit - turn)*sign(_DirMask), glow = smoothstep(0.05 + 0.02*min(abs(_DirMask), 10.0), 0.0, behind)*smoothstep(-0.05, 0.0, behind);
  vec4 c = vec4(0.07, 0.17, 0.34, 0.62*band*within);
  c = over(c, vec3(0.55, 0.77, 1.0), 0.75*glow*band*within);
  float tick = min(abs(turn), min(abs(turn - half_), abs(turn + half_)))*far;
  c = over(c, vec3(1.0), soft(0.012 - tick)*soft(0.07 - abs(far - 0.91)));
  return over(c, vec3(1.0, 0.83, 0.2), soft(0.1*half_ - abs(turn))*band*0.9);
}

// Its tip points up, from a little before the ball to the scale.
float arrow(vec2 q, float grow)
{
  float shaft = min(0.026 + 0.022*(1.0 - q.y) + grow - abs(q.x), min(q.y - 0.22 + grow, 0.66 + grow - q.y));
  float head = min((0.85 - q.y)*0.48 + grow*1.2 - abs(q.x), q.y - 0.62 + grow);
  return max(shaft, head);
}

vec2 turned(vec2 p, float by) { return vec2(p.x*cos(by) - p.y*sin(by), p.x*sin(by) + p.y*cos(by)); }

vec4 drawArrow(vec2 p)
{
  float by = _ArrowPos*cTurn;
  vec4 c = vec4(0.07, 0.17, 0.34, 0.0);
  for (int i = 3; i > 0; i--) c = over(c, vec3(1.0, 0.86, 0.24), 0.10*soft(arrow(turned(p, by - 0.05*float(i)*_ArrowDir), 0.0)));
  vec2 q = turned(p, by);
  c = over(c, vec3(0.07, 0.17, 0.34), soft(arrow(q, 0.014)));
  return over(c, mix(vec3(1.0, 0.58, 0.06), vec3(1.0, 0.95, 0.6), smoothstep(0.25, 0.85, q.y)), soft(arrow(q, 0.0)));
}

void main()
{
  vec2 p = vec2(at.x - 0.5, 1.0 - at.y);
  vec4 c = _IsScale > 0.5 ? drawScale(p) : drawArrow(p);
  shown = vec4(c.rgb*tint.rgb, c.a*tint.a*fade);
}
