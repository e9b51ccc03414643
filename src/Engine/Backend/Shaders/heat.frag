#version 330 core

// Air that shimmers over something hot.

in vec2 uv;

uniform sampler2D picture;
uniform sampler2D second; // clouds
uniform vec2 size;
uniform float time;
uniform float power;
uniform float speed;

out vec4 pixel;

void main()
{
    vec2 place = uv * vec2(size.x / size.y, 1.0) * 2.0 - vec2(0.0, speed * time);
    vec2 shift = vec2(texture(second, place).r, texture(second, place + 0.5).r) - 0.5;
    pixel = texture(picture, uv + shift * power * vec2(0.03, 0.015));
}
