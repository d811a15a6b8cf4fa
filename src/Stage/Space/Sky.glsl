// A gradient behind everything, brightest around the sun, drawn as one triangle that covers the picture.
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
uniform vec4 horizon;
uniform vec4 zenith;
uniform vec4 glow;
uniform vec3 sun;
out vec4 outColor;
void main() {
    vec3 way = normalize(direction);
    float towards = max(dot(way, sun), 0.0);
    vec3 c = mix(horizon.rgb, zenith.rgb, smoothstep(0.0, 0.55, way.y));
    outColor = vec4(mix(c, glow.rgb, glow.a * towards * towards * towards), 1.0);
}
