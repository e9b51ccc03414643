#version 330 core

// The light parts of a picture, for a much smaller one: each of its pixels is the mean of 16 readings.

in vec2 uv;

uniform sampler2D picture;
uniform vec2 size;

out vec4 pixel;

vec3 brightPart(vec3 color)
{
    return color * smoothstep(0.75, 1.0, dot(color, vec3(0.299, 0.587, 0.114)));
}

void main()
{
    vec3 sum = vec3(0.0);
    for (int y = 0; y < 4; y++)
        for (int x = 0; x < 4; x++)
            sum += brightPart(texture(picture, uv + (vec2(x, y) - 1.5) / (4.0 * size)).rgb);
    pixel = vec4(sum / 16.0, 1.0);
}
