#version 330 core

// Parts of a figure as they are: figure.frag without all that is rarely seen, which a driver without a graphics card would reckon all the same.

in vec2 uv;
in vec4 color;
flat in vec4 bounds;

uniform sampler2D picture;

out vec4 pixel;

vec4 look(vec2 place)
{
    return texture(picture, clamp(place, bounds.xy, bounds.zw));
}

void main()
{
    vec2 across = dFdx(uv) * 0.25, down = dFdy(uv) * 0.25;
    vec4 texel = 0.25 * (look(uv + across + down) + look(uv + across - down) + look(uv - across + down) + look(uv - across - down));
    pixel = texel * vec4(color.rgb * color.a, color.a);
}
