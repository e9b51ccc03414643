#version 330 core

// One triangle over the whole target, without any corners in memory. The outputs are those of corner.vert.

out vec2 uv;
out vec4 color;
out float additive;
out float spread;
flat out vec4 bounds;

void main()
{
    uv = vec2(gl_VertexID == 1 ? 2.0 : 0.0, gl_VertexID == 2 ? 2.0 : 0.0);
    gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
    color = vec4(1.0);
    additive = 0.0;
    spread = 0.0;
    bounds = vec4(0.0, 0.0, 1.0, 1.0);
}
