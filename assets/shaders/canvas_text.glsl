// Texts with a look whose outline, shadow and body fade each for itself.
#define SECOND
uniform vec4 _OutLineColor = vec4(0.07, 0.17, 0.34, 1.0);
uniform vec4 _ShadowColor = vec4(0.07, 0.17, 0.34, 1.0);
uniform float _MainAlpha = 1.0;
#define PAINT(c) c = second.y < 0.5 ? vec4(c.rgb, c.a*_MainAlpha) : second.y < 1.5 ? vec4(_OutLineColor.rgb, c.a*_OutLineColor.a) : vec4(_ShadowColor.rgb, c.a*_ShadowColor.a)
#include "canvas"
