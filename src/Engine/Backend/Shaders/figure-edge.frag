#version 330 core

// The shape of a figure's part in one colour, for the edge around it.

in vec2 uv;
in vec4 color;
flat in vec4 bounds;

uniform sampler2D picture;

out vec4 pixel;

void main()
{
    pixel = vec4(color.rgb, 1.0) * (texture(picture, clamp(uv, bounds.xy, bounds.zw)).a * color.a);
}
