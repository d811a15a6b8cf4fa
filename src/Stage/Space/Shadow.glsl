// Depth only, as the sun sees it.
layout(location = 0) in vec3 vertexPosition;
layout(location = 6) in mat4 place;
uniform mat4 view;
void main() { gl_Position = view * (place * vec4(vertexPosition, 1.0)); }

// --- fragment ---

void main() { }
