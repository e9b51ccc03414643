#version 330 core

// Texture times corner colour. Textures hold colour multiplied by alpha, and so does what is written.

in vec2 uv;
in vec4 color;
in float additive;
flat in vec4 bounds;

uniform sampler2D picture;

out vec4 pixel;

void main()
{
    vec4 texel = texture(picture, clamp(uv, bounds.xy, bounds.zw));
    pixel = vec4(texel.rgb * color.rgb * color.a, texel.a * color.a * (1.0 - additive));
}
