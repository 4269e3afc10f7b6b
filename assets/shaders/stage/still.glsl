// The still of the course; it blurs and darkens behind the result.
uniform float radius = 0.0; // in 1/1080 of the width
uniform float _Tint = 1.0;
vec3 blurred(vec3 sharp, vec2 at);
#define PAINT(c) c.rgb = blurred(c.rgb, place.xy)*_Tint
#include "canvas"

vec3 blurred(vec3 sharp, vec2 at)
{
    if (radius <= 0.0) return sharp;
    vec2 unit = radius*vec2(1.0, 0.5625)/1080.0;
    vec3 sum = sharp;
    // Points on a spiral: the picture stays smooth with few of them.
    for (int i = 1; i <= 32; i++)
    {
        float turn = float(i)*2.39996;
        sum += texture(_MainTex, clamp(at + unit*sqrt(float(i)*2.0)*vec2(cos(turn), sin(turn)), 0.001, 0.999)).rgb;
    }
    return sum/33.0;
}
