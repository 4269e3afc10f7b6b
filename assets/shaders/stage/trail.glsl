// What a ball leaves in the air: white-hot in the middle, coloured and soft outside. Alpha may be up to 3.
#state blend=alpha cull=none depth=read order=220
uniform vec4 _Color = vec4(1.0);
uniform float fade;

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
  float inside = smoothstep(0.0, 1.0, 1.0 - abs(2.0*at.y - 1.0));
  shown = vec4(mix(tint.rgb, vec3(1.0), 0.2 + 0.8*inside*inside), min(tint.a*inside*0.7, 0.95)*fade);
}
