#version 330 core

// The corners of meshes. Fragment shaders may read any of the outputs.

layout(location = 0) in vec3 position;
layout(location = 1) in vec2 textureUv;
layout(location = 2) in vec4 cornerColor;
layout(location = 3) in float cornerAdditive;
layout(location = 4) in float cornerSpread;
layout(location = 5) in vec4 cut;

uniform mat4 viewProjection;
uniform sampler2D picture;

out vec4 light; // the colour as it is written
out vec2 uv;
out vec4 color;
out float additive;
out float spread;
flat out vec4 bounds; // uv never leaves these, so that neighbours in a sheet do not bleed in

void main()
{
    gl_Position = viewProjection * vec4(position, 1.0);
    uv = textureUv;
    color = cornerColor;
    additive = cornerAdditive;
    spread = cornerSpread;
    light = vec4(cornerColor.rgb * cornerColor.a, cornerColor.a * (1.0 - cornerAdditive));

    // Bounds come in 65,535 steps, which is coarser than a texel's centre has to be hit. The whole texture has none,
    // so that it can repeat.
    vec2 texels = vec2(textureSize(picture, 0));
    vec4 centre = (floor(cut * texels.xyxy) + 0.5) / texels.xyxy;
    bounds = cut == vec4(0.0, 0.0, 1.0, 1.0) ? vec4(-1e6, -1e6, 1e6, 1e6) : centre;
}
