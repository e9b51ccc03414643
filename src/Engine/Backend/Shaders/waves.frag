#version 330 core

// Coloured fog through which everything sways.

in vec2 uv;

uniform sampler2D picture;
uniform sampler2D second; // clouds
uniform vec2 size;
uniform float time;
uniform vec4 tint;
uniform float blend;
uniform float speed; // waves in ten seconds
uniform float width; // of the swaying, in widths of the picture

out vec4 pixel;

void main()
{
    float sway = sin(uv.y * 25.0 + time * speed * 0.628) * width;
    vec4 color = texture(picture, uv + vec2(sway, 0.0));
    float thick = texture(second, uv * vec2(size.x / size.y, 1.0) + vec2(0.02 * time, 0.0)).r;
    pixel = vec4(mix(color.rgb, tint.rgb * color.a, clamp(blend * (0.2 + 0.4 * thick), 0.0, 0.9)), color.a);
}
