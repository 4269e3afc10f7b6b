// Pictures that fly by themselves. What looks like their colour tells how: red is the place in their life (of a single one its length in 20 seconds),
// green the way as a part of a turn, blue a row of flights (0 straight on, 1 falling), alpha the strength.
uniform vec4 _Area;         // where the picture lies in its sheet
uniform float _Kind = 0.0;  // 0: the life is told; 1: it goes round; 2: a single picture
uniform float _Now = 0.0, _Life = 1.0, _Velocity = 0.0, _RotationSpeed = 0.0;
#define SECOND
#define ONLY_PICTURES

float lived(vec4 code) { return _Kind < 0.5 ? code.r : _Kind < 1.5 ? fract(code.r + _Now/_Life) : fract(_Now/max(code.r*20.0, 0.1)); }

vec2 flown(vec4 code)
{
    float life = lived(code), turn = 6.2831853*code.g;
    vec2 way = vec2(cos(turn), sin(turn))*life*(2.0 - life);
    if (code.b > 0.002) way.y -= 1.6*life*life;
    return way*_Velocity;
}

vec4 particle(vec4 code, vec2 at, vec2 sheet);
#define MOVE(at) at += canvasView.xy*flown(color)
#define PAINT(c) c = _Kind > 1.5 ? particle(tint, vec2(second.x, 1.0 - second.y), vec2(0.0)) : particle(tint, place.xy, second.xy)
#include "canvas"

vec4 particle(vec4 code, vec2 at, vec2 sheet)
{
    float life = lived(code), turn = radians(_RotationSpeed)*life, size = smoothstep(0.0, 0.15, life)*(1.0 - 0.4*life);
    vec2 p = mat2(cos(turn), sin(turn), -sin(turn), cos(turn))*(at - 0.5)/max(size, 0.01)*1.42 + 0.5; // room to turn
    if (p != clamp(p, 0.0, 1.0)) return vec4(0.0);
    float cells = max(floor(fract(sheet.x)*100.0 + 0.5), 1.0), cell = floor(life*cells*cells*0.999);
    p = (p + vec2(mod(cell, cells), floor(cell/cells)))/cells;
    vec4 c = texture(_MainTex, _Area.xy + p*_Area.zw);
    c.a *= code.a*smoothstep(1.0, 0.7, life);
    return c;
}
