#version 330 core

// The picture gives way to a colour, cloud by cloud. Along their rims it glows.

in vec2 uv;

uniform sampler2D picture;
uniform sampler2D second; // clouds
uniform vec2 size;
uniform vec4 tint;
uniform vec4 rim;
uniform float threshold; // the part that is gone

out vec4 pixel;

void main()
{
    vec2 place = uv * vec2(1.0, size.y / size.x);
    float cloud = 0.65 * texture(second, place).r + 0.35 * texture(second, place * 2.7 + 0.4).r;
    float left = cloud - mix(-0.01, 1.14, threshold);
    float glow = clamp(1.0 + left / 0.14, 0.0, 1.0);
    pixel = mix(mix(tint, rim, glow * glow), texture(picture, uv), smoothstep(0.0, 0.01, left));
}
