#version 330 core

// What was seen before lies over the picture, a little larger and turned, and fades.

in vec2 uv;

uniform sampler2D picture;
uniform sampler2D second; // what was seen before
uniform vec2 size;
uniform float blend; // how much of the new picture comes through at once
uniform float scale;
uniform float turn; // radians
uniform float centerX, centerY;
uniform float moment; // a new number has the trail go on while nothing else moves

out vec4 pixel;

void main()
{
    vec2 shape = vec2(size.x / size.y, 1.0), center = vec2(centerX, centerY);
    vec2 place = (uv - center) * shape / scale;
    float s = sin(turn), c = cos(turn);
    vec4 before = texture(second, vec2(c * place.x - s * place.y, s * place.x + c * place.y) / shape + center);
    pixel = mix(texture(picture, uv), before, (1.0 - blend) * (1.0 - 0.001 * moment));
}
