#version 330 core

// Thin fog that lies on the ground and drifts, by itself: it is laid over the picture.

in vec2 uv;

uniform sampler2D second; // clouds
uniform vec2 size;
uniform float time;
uniform float alpha;
uniform float drift; // a second
uniform float posX, posY; // where the ground is scrolled to; the clouds repeat after 1

out vec4 pixel;

void main()
{
    vec2 place = vec2(uv.x * size.x / size.y, uv.y) * (640.0 / 960.0) + vec2(posX, posY);
    float near = texture(second, place + vec2(drift, 0.3 * drift) * time).r;
    float far = texture(second, place * 1.7 - vec2(0.7 * drift, 0.0) * time).r;
    float thick = smoothstep(0.1, 0.9, (near + far) * 0.5);
    pixel = vec4(0.92, 0.96, 1.0, 1.0) * alpha * (0.25 + 0.75 * thick);
}
