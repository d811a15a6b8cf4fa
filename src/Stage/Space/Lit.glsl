// One sun with soft shadows, cool light from the sky, warm light from the ground, lamps in the evening, and haze.
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec3 vertexNormal;
layout(location = 2) in vec4 vertexColor;
layout(location = 3) in vec2 vertexTexture;
layout(location = 6) in mat4 place;

uniform mat4 view;
uniform mat4 sunView;
uniform vec2 wind;            // strength, time
uniform float _Sway;          // how far something a metre high bends

out vec3 world;
out vec3 normal;
out vec4 color;
out vec2 uv;
out vec3 inSun;
invariant gl_Position;

void main() {
    vec4 at = place * vec4(vertexPosition, 1.0);
    if (wind.x * _Sway > 0.0) {
        float when = wind.y + dot(place[3].xz, vec2(0.7, 0.4));
        at.xz += wind.x * _Sway * vertexPosition.y * vec2(sin(when * 1.3) + 0.4 * sin(when * 3.1 + vertexPosition.x * 3.0), 0.6 * cos(when * 0.9));
    }
    world = at.xyz;
    normal = mat3(place) * vertexNormal;
    color = vertexColor;
    uv = vertexTexture;
    inSun = (sunView * at).xyz * 0.5 + 0.5;
    gl_Position = view * at;
}

// --- fragment ---

in vec3 world;
in vec3 normal;
in vec4 color;
in vec2 uv;
in vec3 inSun;

uniform vec4 _Color;
uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST;
uniform float _PerMetre;      // how often the texture repeats on each metre, whatever the mesh says
uniform float _OnlyShadow;
uniform float _Gloss;         // how much of the sky and of the sun it mirrors
uniform float _Thin;          // how much light comes through from behind: leaves, petals, paper
uniform float _Glow;          // light of its own, once it gets dark
uniform float _Matte;         // 1: nothing of the mesh's own colours
uniform float _Ripple;        // how much the surface moves: water
uniform sampler2D shadowMap;
uniform vec4 shadow;          // bias, softness, strength, samples
uniform vec2 wind;
uniform vec3 eye;
uniform vec3 sun;             // towards it
uniform vec3 sunColor;
uniform vec3 skyColor;
uniform vec3 groundColor;
uniform vec4 horizon;
uniform vec4 zenith;
uniform vec4 glow;            // around the sun
uniform vec2 hazeReach;       // where it begins, how fast it thickens
uniform float reflections;
uniform float lamplight;
uniform int lampCount;
uniform vec4 lamps[8];        // place, reach
uniform vec4 lampColors[8];

out vec4 outColor;

float noise(vec2 p) { return fract(sin(dot(p, vec2(12.9898, 78.233))) * 43758.5453); }

// Soft shadow edges: samples on a spiral, rotated for each pixel to avoid bands. The outermost come first; if these agree, the pixel isn't on an edge and the
// rest is skipped.
float sunlit(vec3 p, float slope) {
    int samples = int(shadow.w);
    if (samples == 0 || p.x < 0.0 || p.y < 0.0 || p.x > 1.0 || p.y > 1.0 || p.z > 1.0) return 1.0;
    float turn = noise(gl_FragCoord.xy) * 6.28, lit = 0.0;
    for (int i = 0; i < samples; i++) {
        float r = sqrt((float(samples - i) - 0.5) / float(samples)) * shadow.y, a = turn + float(i) * 2.39996;
        lit += p.z - shadow.x * slope > texture(shadowMap, p.xy + vec2(cos(a), sin(a)) * r).r ? 0.0 : 1.0;
        if (i == 4 && (lit == 0.0 || lit == 5.0)) return mix(1.0, lit / 5.0, shadow.z);
    }
    return mix(1.0, lit / float(samples), shadow.z);
}

vec3 lampsAround(vec3 n) {
    vec3 sum = vec3(0.0);
    for (int i = 0; i < lampCount; i++) {
        vec3 to = lamps[i].xyz - world;
        float near = max(1.0 - dot(to, to) / (lamps[i].w * lamps[i].w), 0.0);
        sum += lampColors[i].rgb * near * near * (0.6 + 0.4 * dot(n, normalize(to)));
    }
    return sum;
}

vec2 onSurface(vec3 n) {
    vec3 facing = abs(n);
    return facing.y > 0.6 ? world.xz : facing.x > facing.z ? world.zy : world.xy;
}

void main() {
    vec3 n = normalize(normal), toEye = normalize(eye - world);
    vec2 at = _PerMetre > 0.0 ? onSurface(n) * _PerMetre : uv * _MainTex_ST.xy + _MainTex_ST.zw;
    vec4 base = mix(color, vec4(1.0, 1.0, 1.0, color.a), _Matte) * _Color * texture(_MainTex, at);
    if (base.a < 0.02) discard;
    // Shadow bias: grazing light needs a larger one, or surfaces shade themselves.
    float lit = sunlit(inSun, 3.0 - 2.0 * abs(dot(n, sun)));
    if (_OnlyShadow > 0.0) {
        outColor = vec4(base.rgb, base.a * (1.0 - lit));
        return;
    }
    if (dot(n, toEye) < 0.0) n = -n;                                             // leaves and petals are single sheets
    if (_Ripple > 0.0) {
        vec2 p = world.xz * 5.0 + 0.6 * sin(world.zx * 3.0), t = vec2(wind.y * 0.9, -wind.y * 0.7);
        n = normalize(n + _Ripple * vec3(sin(p.x + p.y * 0.6 + t.x), 0.0, sin(p.y * 1.3 - p.x * 0.5 + t.y)));
    }
    vec3 albedo = pow(base.rgb, vec3(2.2));
    float facing = dot(n, sun), direct = max(facing, 0.0), wrapped = max((facing + 0.35) / 1.35, 0.0);
    float edge = 1.0 - max(dot(n, toEye), 0.0);
    vec3 light = mix(groundColor, skyColor, n.y * 0.5 + 0.5) + sunColor * lit * (mix(direct, wrapped, 0.5) + max(-facing, 0.0) * _Thin) + lampsAround(n);
    vec3 c = albedo * (light + edge * edge * edge * 0.24 * vec3(0.9, 0.95, 0.7) + _Glow * lamplight);
    if (_Gloss > 0.0) {
        vec3 bounced = reflect(-toEye, n);
        vec3 seen = mix(groundColor, mix(pow(horizon.rgb, vec3(2.2)), pow(zenith.rgb, vec3(2.2)), smoothstep(0.0, 0.6, bounced.y)), smoothstep(-0.25, 0.15, bounced.y));
        float spot = max(dot(bounced, sun), 0.0);
        c = mix(c, seen, _Gloss * reflections * (0.07 + 0.6 * edge * edge * edge)) + sunColor * lit * _Gloss * (pow(spot, 50.0) * 0.8 + pow(spot, 8.0) * 0.10);
    }
    c = c * (1.0 + c * 0.12) / (1.0 + c * 0.42);                                 // soft shoulder
    c = pow(c, vec3(1.0 / 2.2));
    c = mix(vec3(dot(c, vec3(0.3, 0.59, 0.11))), c, 1.14);
    float far = max(length(eye - world) - hazeReach.x, 0.0), towards = max(-dot(toEye, sun), 0.0);
    vec3 air = mix(horizon.rgb, glow.rgb, glow.a * towards * towards * towards);
    outColor = vec4(mix(c, air, (1.0 - exp(-pow(far * hazeReach.y, 1.3))) * 0.85), base.a);
}
