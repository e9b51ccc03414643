#version 330 core

// Colours along a curve: darker shadows, lighter lights.

in vec2 uv;

uniform sampler2D picture;

out vec4 pixel;

void main()
{
    vec4 color = texture(picture, uv);
    vec3 steep = color.rgb * color.rgb * (3.0 - 2.0 * color.rgb);
    pixel = vec4(mix(color.rgb, steep, 0.6), color.a);
}
