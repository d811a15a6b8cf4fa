// A gradient behind everything, drawn as one triangle that covers the picture.
uniform mat4 fromView;
out vec3 direction;
void main() {
    vec2 at = vec2(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0);
    vec4 far = fromView * vec4(at, 1.0, 1.0), near = fromView * vec4(at, -1.0, 1.0);
    direction = far.xyz / far.w - near.xyz / near.w;
    gl_Position = vec4(at, 1.0, 1.0);
}

// --- fragment ---

in vec3 direction;
uniform vec4 _Horizon;
uniform vec4 _Zenith;
out vec4 outColor;
void main() { outColor = mix(_Horizon, _Zenith, smoothstep(0.0, 0.55, normalize(direction).y)); }
