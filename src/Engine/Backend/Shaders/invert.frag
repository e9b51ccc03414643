#version 330 core

// The picture in negative.

in vec2 uv;

uniform sampler2D picture;

out vec4 pixel;

void main()
{
    vec4 color = texture(picture, uv);
    pixel = vec4(color.a - color.rgb, color.a);
}
