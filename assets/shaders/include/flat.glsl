// Into the picture as it is: coordinates and colours of a flat thing, without light.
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
