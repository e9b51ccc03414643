#version 330 core

// Turns the picture about its middle, most in the middle itself.

in vec2 uv;

uniform sampler2D picture;
uniform vec2 size;
uniform float angle; // radians
uniform float reach; // in heights of the picture

out vec4 pixel;

void main()
{
    vec2 shape = vec2(size.x / size.y, 1.0);
    vec2 place = (uv - 0.5) * shape;
    float share = max(0.0, 1.0 - length(place) / reach);
    float turn = angle * share * share;
    float s = sin(turn), c = cos(turn);
    pixel = texture(picture, vec2(c * place.x - s * place.y, s * place.x + c * place.y) / shape + 0.5);
}
