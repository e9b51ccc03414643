#version 330 core

// The picture is cut into slanting strips that fly apart, every second one the other way. Behind them is night.

in vec2 uv;

uniform sampler2D picture;
uniform vec2 size;
uniform float moment; // 0: whole, 1: nothing is left

out vec4 pixel;

const vec2 along = vec2(0.906, -0.423), across = vec2(0.423, 0.906);
const vec3 night = vec3(0.24, 0.19, 0.44), gold = vec3(1.0, 0.92, 0.66);
const float strips = 4.5; // in the picture's height

// How far a strip reaches: to where the last of it leaves the picture, which is in the corner or at one of its sides.
float end(vec2 shape, float side, float otherSide)
{
    float at = clamp(dot(shape * vec2(0.5, -0.5), across), side, otherSide);
    return min((shape.x * 0.5 - across.x * at) / along.x, (shape.y * 0.5 + across.y * at) / -along.y);
}

void main()
{
    vec2 shape = vec2(size.x / size.y, 1.0);
    vec2 place = (uv - 0.5) * shape;
    float strip = dot(place, across) * strips + 0.5;
    float number = floor(strip);
    float way = mod(number, 2.0) * 2.0 - 1.0;

    // The cuts run along the strips first, then the middle begins to move.
    float cut = 1.0 - min(fract(strip), 1.0 - fract(strip)) * size.y / strips / 3.5;
    float head = clamp(moment * 12.0 - 1.2 - way * dot(place, along), 0.0, 1.0);
    float seam = clamp(cut, 0.0, 1.0) * head;

    float gone = clamp((moment - 0.2 - 0.05 * abs(number)) / 0.6, 0.0, 1.0);
    vec2 from = place - along * way * gone * gone * 3.0;

    // Strips end at a right angle. What they have outside of the picture is its mirror image.
    float upper = (number + 0.5) / strips, lower = (number - 0.5) / strips, at = dot(from, along);
    float ahead = end(shape, lower, upper) - at, behind = end(shape, -upper, -lower) + at;
    float inside = clamp(min(ahead, behind) * size.y + 1.5, 0.0, 1.0);
    vec2 mirrored = 1.0 - abs(1.0 - abs(from * (1.0 - 0.25 * moment * moment) / shape + 0.5));

    vec3 color = mix(night * (1.0 - moment), texture(picture, mirrored).rgb, inside);
    float flash = 0.4 * clamp(1.0 - abs(moment - 0.2) * 10.0, 0.0, 1.0);
    pixel = vec4(mix(color, gold, seam * (1.0 - gone)) + gold * flash, 1.0);
}
