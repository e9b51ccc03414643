#version 330 core

// Rings that run outward from a point, as in water.

in vec2 uv;

uniform sampler2D picture;
uniform vec2 size;
uniform float strength; // in heights of the picture
uniform float frequency; // rings from the middle to the edge
uniform float radius; // in heights of the picture
uniform float centerX, centerY;
uniform float moment; // 0 to 1: how far they have come

out vec4 pixel;

void main()
{
    vec2 shape = vec2(size.x / size.y, 1.0);
    vec2 way = (uv - vec2(centerX, centerY)) * shape;
    float far = length(way) / radius;
    float calm = clamp(1.0 - far, 0.0, 1.0) * clamp((moment * 1.5 - far) * 6.0, 0.0, 1.0) * (1.0 - moment);
    float wave = sin((far - moment) * frequency * 6.2832) * strength * calm;
    pixel = texture(picture, uv + way / max(length(way), 0.001) * wave / shape);
}
