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
  float inside = 1.0 - abs(2.0*at.y - 1.0);
  vec3 c = mix(mix(tint.rgb, vec3(1.0), 0.25), vec3(1.0), smoothstep(0.35, 0.85, inside));
  shown = vec4(c, min(tint.a*inside*inside*0.9, 0.95)*fade);
}
