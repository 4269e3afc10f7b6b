// Flat graphics. A shader for materials of graphics includes this file after defining PAINT(color), which changes the colour,
// perhaps MOVE(point), which moves a corner within the picture (-1 to 1), and perhaps SECOND, which hands on the second texture place; for glyphs that is the height and the pass (0 body, 1 outline, 2 shadow).
// Software renderers run all branches for every pixel: what is drawn most has variants without the others.
#state blend=alpha depth=none cull=none
uniform vec4 canvasView;    // factor and summand from canvas units to the picture
uniform sampler2D _MainTex;
uniform sampler2D canvasGlyphs;
uniform vec4 canvasField;   // the distance fields' reach and the text size, in pixels of the glyphs' page, and that page's size: the texture may be a smaller copy
uniform sampler2D canvasMask;
uniform vec4 canvasMaskPlace;
uniform float canvasMaskGain; // 0 without a mask

#vertex
layout(location=0) in vec3 position;
layout(location=1) in vec3 normal;
layout(location=2) in vec4 color;
layout(location=3) in vec4 uv0;
layout(location=4) in vec4 uv1;
layout(location=5) in vec4 tangent;
out vec4 tint;
out vec4 place;
#ifdef SECOND
out vec4 second;
#endif
void main()
{
    tint = color;
    place = uv0;
#ifdef SECOND
    second = uv1;
#endif
    vec2 at = position.xy*canvasView.xy + canvasView.zw;
#ifdef MOVE
    MOVE(at);
#endif
    gl_Position = vec4(at, 0.0, 1.0);
}

#fragment
in vec4 tint;
in vec4 place;
#ifdef SECOND
in vec4 second;
#endif
out vec4 shown;

// How much of the pixel lies within a glyph's outline, moved outwards by a part of the text size.
float cover(vec2 at, float grow)
{
    vec2 texels = at*canvasField.zw;
    float pixel = length(vec2(dFdx(texels.y), dFdy(texels.y)));
    float inside = (textureLod(canvasGlyphs, at, 0.0).r*2.0 - 1.0)*canvasField.x + grow*canvasField.y;
    return clamp(inside/max(pixel, 1e-4) + 0.5, 0.0, 1.0);
}

void main()
{
    vec4 color = tint;
#ifndef ONLY_GLYPHS
    if (place.z < 0.5) color *= texture(_MainTex, place.xy, -0.6); // small copies stay crisp
#endif
#ifndef ONLY_PICTURES
    if (place.z > 0.5 && place.z < 1.5) color.a *= cover(place.xy, place.w); // between corners that agree a card may still round
#endif
#if !defined(ONLY_GLYPHS) && !defined(ONLY_PICTURES)
    if (canvasMaskGain > 0.0)
    {
        vec2 at = gl_FragCoord.xy*canvasMaskPlace.xy + canvasMaskPlace.zw;
        color.a *= at == clamp(at, 0.0, 1.0) ? min(texture(canvasMask, at).a*canvasMaskGain, 1.0) : 0.0;
    }
#endif
#ifdef PAINT
    PAINT(color);
#endif
    shown = color;
}
