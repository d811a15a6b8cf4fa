// One sun with soft shadows, cool light from the sky, warm light from the ground, and haze.
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec3 vertexNormal;
layout(location = 2) in vec4 vertexColor;
layout(location = 3) in vec2 vertexTexture;
layout(location = 6) in mat4 place;

uniform mat4 view;
uniform mat4 sunView;

out vec3 world;
out vec3 normal;
out vec4 color;
out vec2 uv;
out vec3 inSun;

void main() {
    vec4 at = place * vec4(vertexPosition, 1.0);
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
uniform float _OnlyShadow;
uniform sampler2D shadowMap;
uniform vec4 shadow;          // bias, softness, strength, samples
uniform vec3 eye;
uniform vec3 sun;             // towards it
uniform vec3 sunColor;
uniform vec3 skyColor;
uniform vec3 groundColor;
uniform vec4 haze;            // colour, strength
uniform vec2 hazeReach;       // where it begins, how fast it thickens

out vec4 outColor;

float noise(vec2 p) { return fract(sin(dot(p, vec2(12.9898, 78.233))) * 43758.5453); }

// Samples on a turned spiral: soft edges without bands. The outermost come first; where these agree, there is no edge.
float sunlit(vec3 p) {
    int samples = int(shadow.w);
    if (samples == 0 || p.x < 0.0 || p.y < 0.0 || p.x > 1.0 || p.y > 1.0 || p.z > 1.0) return 1.0;
    float turn = noise(gl_FragCoord.xy) * 6.28, lit = 0.0;
    for (int i = 0; i < samples; i++) {
        float r = sqrt((float(samples - i) - 0.5) / float(samples)) * shadow.y, a = turn + float(i) * 2.39996;
        lit += p.z - shadow.x > texture(shadowMap, p.xy + vec2(cos(a), sin(a)) * r).r ? 0.0 : 1.0;
        if (i == 4 && (lit == 0.0 || lit == 5.0)) return mix(1.0, lit / 5.0, shadow.z);
    }
    return mix(1.0, lit / float(samples), shadow.z);
}

void main() {
    vec4 base = color * _Color * texture(_MainTex, uv * _MainTex_ST.xy + _MainTex_ST.zw);
    if (base.a < 0.02) discard;
    if (_OnlyShadow > 0.0) {
        outColor = vec4(base.rgb, base.a * (1.0 - sunlit(inSun)));
        return;
    }
    vec3 n = normalize(normal), toEye = normalize(eye - world);
    if (dot(n, toEye) < 0.0) n = -n;                                             // leaves and petals are single sheets
    vec3 albedo = pow(base.rgb, vec3(2.2));
    vec3 sky = mix(groundColor, skyColor, n.y * 0.5 + 0.5);
    float direct = max(dot(n, sun), 0.0), wrapped = max((dot(n, sun) + 0.35) / 1.35, 0.0);
    float rim = pow(1.0 - max(dot(n, toEye), 0.0), 3.0) * 0.24;
    vec3 c = albedo * (sky + sunColor * mix(direct, wrapped, 0.5) * sunlit(inSun) + rim * vec3(0.9, 0.95, 0.7));
    float far = max(length(eye - world) - hazeReach.x, 0.0);
    c = mix(c, haze.rgb, (1.0 - exp(-pow(far * hazeReach.y, 1.3))) * haze.a);
    c = c * (1.0 + c * 0.12) / (1.0 + c * 0.42);                                 // soft shoulder
    c = pow(c, vec3(1.0 / 2.2));
    outColor = vec4(mix(vec3(dot(c, vec3(0.3, 0.59, 0.11))), c, 1.14), base.a);
}
