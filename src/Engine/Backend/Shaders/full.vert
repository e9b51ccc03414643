#version 330 core

// A face over the whole target in two triangles, without any corners in memory. The outputs are those of corner.vert.

out vec4 light;
out vec2 uv;
out vec4 color;
out float additive;
out float spread;
flat out vec4 bounds;

void main()
{
    int corner = gl_VertexID < 3 ? gl_VertexID : gl_VertexID == 3 ? 0 : gl_VertexID - 2; // 0 1 2 and 0 2 3, around the face
    uv = vec2(corner == 1 || corner == 2 ? 1.0 : 0.0, corner >= 2 ? 1.0 : 0.0);
    gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
    color = vec4(1.0);
    additive = 0.0;
    spread = 0.0;
    light = vec4(1.0);
    bounds = vec4(0.0, 0.0, 1.0, 1.0);
}
