// Flat graphics. A shader for materials of graphics includes this file and defines PAINT(color), which changes the colour.
#state blend=alpha depth=none cull=none
uniform vec4 _CanvasView;    // factor and summand from canvas units to the picture
uniform sampler2D _MainTex;
uniform sampler2D _CanvasGlyphs;
uniform vec4 _CanvasField;   // the distance fields' reach and the text size, in pixels of the glyphs' texture
uniform sampler2D _CanvasMask;
uniform vec4 _CanvasMaskPlace;
uniform float _CanvasMaskGain; // 0 without a mask

#vertex
layout(location=0) in vec3 position;
layout(location=1) in vec3 normal;
layout(location=2) in vec4 color;
layout(location=3) in vec4 uv0;
layout(location=4) in vec4 uv1;
layout(location=5) in vec4 tangent;
out vec4 tint;
out vec4 place;
#ifdef UV1
out vec4 second;
#endif
void main()
{
    tint = color;
    place = uv0;
#ifdef UV1
    second = uv1;
#endif
    gl_Position = vec4(position.xy*_CanvasView.xy + _CanvasView.zw, 0.0, 1.0);
}

#fragment
in vec4 tint;
in vec4 place;
out vec4 shown;

// How much of the pixel lies within a glyph's outline, moved outwards by a part of the text size.
float cover(vec2 at, float grow)
{
    vec2 texels = at*vec2(textureSize(_CanvasGlyphs, 0));
    float pixel = length(vec2(dFdx(texels.y), dFdy(texels.y)));
    float inside = (textureLod(_CanvasGlyphs, at, 0.0).r*2.0 - 1.0)*_CanvasField.x + grow*_CanvasField.y;
    return clamp(inside/max(pixel, 1e-4) + 0.5, 0.0, 1.0);
}

void main()
{
    vec4 color = tint;
    if (place.z < 0.5) color *= texture(_MainTex, place.xy, -0.6);
    else if (place.z < 1.5) color.a *= cover(place.xy, place.w);
    if (_CanvasMaskGain > 0.0) color.a *= min(texture(_CanvasMask, gl_FragCoord.xy*_CanvasMaskPlace.xy + _CanvasMaskPlace.zw).a*_CanvasMaskGain, 1.0);
#ifdef PAINT
    PAINT(color);
#endif
    shown = color;
}
