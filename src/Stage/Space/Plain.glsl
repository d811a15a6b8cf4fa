// Colours as they are, without any light.
layout(location = 0) in vec3 vertexPosition;
layout(location = 2) in vec4 vertexColor;
layout(location = 3) in vec2 vertexTexture;
layout(location = 6) in mat4 place;
uniform mat4 view;
out vec4 color;
out vec2 uv;
void main() {
    color = vertexColor;
    uv = vertexTexture;
    gl_Position = view * (place * vec4(vertexPosition, 1.0));
}

// --- fragment ---

in vec4 color;
in vec2 uv;
uniform vec4 _Color;
uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST;
out vec4 outColor;
void main() { outColor = color * _Color * texture(_MainTex, uv * _MainTex_ST.xy + _MainTex_ST.zw); }
