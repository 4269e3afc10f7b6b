// The dark line around a thing: its back, a little larger.
#state cull=front
uniform vec4 _Color = vec4(1.0);
uniform float _Width = 0.05;
uniform float fade;

#vertex
layout(location=0) in vec3 position;
layout(location=1) in vec3 normal;
void main() { gl_Position = toClip*(toWorld*vec4(position + normal*_Width, 1.0)); }

#fragment
out vec4 shown;
void main() { shown = vec4(_Color.rgb, fade); }
