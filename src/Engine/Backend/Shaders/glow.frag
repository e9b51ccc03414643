#version 330 core

// Lays a spread picture over the target as light, without washing out what is white already.

in vec2 uv;

uniform sampler2D picture;
uniform vec4 light;

out vec4 pixel;

void main()
{
    vec3 glow = min(texture(picture, uv).rgb * light.rgb, 1.0);
    pixel = vec4(glow, min(glow.r, min(glow.g, glow.b)));
}
