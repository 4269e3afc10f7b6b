// Ribbons. Alpha may be up to 3: what is above 1 makes soft edges full again.
#state blend=alpha cull=none
uniform vec4 _Color = vec4(1.0);
uniform float _AlphaMulty = 1.0;
uniform float fade;
uniform sampler2D _MainTex;

#vertex
layout(location=0) in vec3 position;
layout(location=2) in vec2 uv;
layout(location=3) in vec4 color;
out vec2 at;
out vec4 tint;
void main() {
  at = uv;
  tint = color*_Color;
  gl_Position = toClip*(toWorld*vec4(position, 1.0));
}

#fragment
in vec2 at;
in vec4 tint;
out vec4 shown;
void main() {
  vec4 c = texture(_MainTex, at)*tint;
  float rim = min(at.y, 1.0 - at.y);
  shown = vec4(c.rgb, clamp(c.a*_AlphaMulty*clamp(rim/max(fwidth(at.y), 0.0001), 0.0, 1.0), 0.0, 1.0)*fade);
}
