// The outline of a ball behind what hides it.
#state blend=alpha depth=none order=230

#include "include/facing"
void main() {
  float rim = 1.0 - abs(dot(normalize(facing), normalize(eye - place)));
  shown = vec4(_Color.rgb, _Color.a*(0.25 + 0.75*smoothstep(0.3, 0.8, rim))*fade);
}
