#version 330 core

// Darkens the picture toward its corners and lets its colours part there.

in vec2 uv;

uniform sampler2D picture;
uniform float darkness; // of the corners, 0 to 1
uniform float parting; // of red and blue in the corners, in 640ths of the picture

out vec4 pixel;

void main()
{
    vec2 outward = uv * 2.0 - 1.0;
    float share = dot(outward, outward) * 0.5;
    vec2 shift = outward * share * parting / 1280.0;
    vec4 color = texture(picture, uv);
    color.r = texture(picture, uv + shift).r;
    color.b = texture(picture, uv - shift).b;
    pixel = vec4(color.rgb * (1.0 - darkness * share), color.a);
}
